namespace Felthaven.Core.Net.Protocol.Messages;

/// <summary>One event for each response: <c>rs_login_event</c> for <see cref="rs_login"/>. Raised on the game's main thread.</summary>
public sealed partial class NetworkEvent
{
    /// <summary>Called with every response, before the handlers of its own event.</summary>
    public Action<Response>? Coming { get; set; }

    /// <summary>Called with every response after the handlers of its own event, even if one of them has failed.</summary>
    public Action<Response>? Known { get; set; }

    /// <summary>Calls the handlers of the response's own event.</summary>
    public void Raise(Response response) => response.RaiseOn(this);

    void Raise<T>(Action<T>? handlers, T response) where T : Response
    {
        Coming?.Invoke(response);
        try { handlers?.Invoke(response); }
        finally { Known?.Invoke(response); }
    }
}

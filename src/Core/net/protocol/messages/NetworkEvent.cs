namespace Felthaven.Core.Net.Protocol.Messages;

/// <summary>One event for each response: <c>rs_login_event</c> for <see cref="rs_login"/>. Raised on the game's main thread.</summary>
public sealed partial class NetworkEvent
{
    /// <summary>Calls the handlers of the response's own event.</summary>
    public void Raise(Response response) => response.RaiseOn(this);
}

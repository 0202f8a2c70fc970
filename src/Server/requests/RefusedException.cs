namespace Felthaven.Server.Requests;

/// <summary>Ends a request that can't be granted: all that it has changed is undone, and this is the only answer.</summary>
/// <param name="answer">What the client gets.</param>
/// <param name="reason">What a developer reads whose command was refused.</param>
public sealed class RefusedException(Response answer, string reason = "This can't be granted.") : Exception(reason)
{
    /// <param name="why">By default the client only says that something went wrong: enough for requests that no honest client
    /// sends.</param>
    public RefusedException(Refusal why = Refusal.ServerFailed) : this(new rs_error { cmd = (int)why }, $"Refused: {why}.")
    {
    }

    public Response Answer => answer;
}

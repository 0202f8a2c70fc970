namespace Felthaven.Server.Working;

/// <summary>Ends a request that can't be granted: nothing of it has happened, and this is the only answer.</summary>
/// <param name="answer">What the game hears.</param>
/// <param name="reason">What whoever gave an order reads.</param>
public sealed class Refused(Response answer, string reason = "This can't be granted.") : Exception(reason)
{
    /// <param name="why">Without one the game tells that it didn't work: enough for what no honest game asks.</param>
    public Refused(Refusal why = Refusal.ServerFailed) : this(new rs_error { cmd = (int)why }, $"Refused: {why}.")
    {
    }

    public Response Answer => answer;
}

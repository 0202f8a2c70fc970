namespace Felthaven.Server.Working;

/// <summary>Ends a request that can't be granted: nothing of it has happened, and this is the only answer.</summary>
public sealed class Refused(Response answer) : Exception
{
    public Refused(Refusal why, int param = 0) : this(new rs_error { cmd = (int)why, param = param })
    {
    }

    public Response Answer => answer;
}

namespace Felthaven.Server.Requests;

/// <summary>Times for work that is done in steps, because all of it at once would keep players' requests waiting.</summary>
static class Steps
{
    /// <summary>Between two steps, for players' requests.</summary>
    public static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(15);

    /// <summary>
    /// Until the steps go on after a failed one, or after the server has ended between two of them. If this were shorter, a step that
    /// always fails would fill the log.
    /// </summary>
    public static readonly TimeSpan Delay = TimeSpan.FromMinutes(1);
}

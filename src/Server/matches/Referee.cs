namespace Felthaven.Server.Matches;

/// <summary>Whether the server plays each shot on its own table. Tests switch this off to have clients report any shot they need.</summary>
public sealed class Referee : TransientEntity
{
    public bool IsAway { get; set; }

    [Command("whether the server computes each shot itself, or believes the clients")]
    public static void WatchShots(RequestContext context, bool on) => context.Get<Referee>().IsAway = !on;
}

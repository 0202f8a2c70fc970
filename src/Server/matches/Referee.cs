namespace Felthaven.Server.Matches;

/// <summary>Plays each shot on the server's own table. Without him a test can have games tell of any shot that it needs.</summary>
public sealed class Referee : Passing
{
    public bool IsAway { get; set; }

    [Order("whether the server looks for itself what a shot does, or believes the games")]
    public static void WatchShots(Work work, bool on) => work.Get<Referee>().IsAway = !on;
}

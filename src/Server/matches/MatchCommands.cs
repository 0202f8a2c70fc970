/*
 * Applies developer commands to the match a player sits in, by changing its state directly or
 * handing it to the code that ends it or calls it off. Every command reaches the match through
 * Find, and a refused one throws a FormatException before anything in the match has changed.
 * RivalDrops and RivalReturns belong together: one sets the opponent's Missing, the other clears
 * it.
 */
namespace Felthaven.Server.Matches;

/// <summary>Brings a player's match to where a developer wants to look at it. A rival is a made-up player opposite.</summary>
static class MatchCommands
{
    [Command("ends a player's frame as won")]
    public static void Wins(RequestContext _, Player player, EndReason reason = EndReason.Played) => End(player, true, reason);

    [Command("ends a player's frame as lost")]
    public static void Loses(RequestContext _, Player player, EndReason reason = EndReason.Played) => End(player, false, reason);

    [Command("fills a player's ring of luck up to this many tenths, 9 at most; the next point fills it, and characters may help")]
    public static void Luck(RequestContext _, Player player, int tenths = 9)
    {
        if (tenths is < 0 or > 9) throw new FormatException("Only a scoring shot brings the last tenth.");
        Match match = Find(player);
        Gauge.Set(match, match.Seats[match.SeatOf(player.Serial)], tenths * Gauge.Share);
    }

    [Command("has a player's opponent leave before the first turn")]
    public static void CallOff(RequestContext _, Player player)
    {
        Match match = Find(player);
        // Entering also comes before later frames, so the phase alone would not show that the
        // first turn is still ahead.
        if (match.Phase != MatchPhase.Entering || match.HasBegun) throw new FormatException("The match has to be about to begin.");
        Leaving.CallOff(match, match.SeatOf(player.Serial));
    }

    [Command("has a player's opponent go missing, with this many seconds to return; -1 shows no time")]
    public static void RivalDrops(RequestContext _, Player player, int seconds = 25)
    {
        Match match = FindWithRival(player, out Seat rival);
        TimeSpan time = TimeSpan.FromSeconds(seconds < 0 ? MatchClock.Patience.TotalSeconds : seconds);
        // Missing is dated back so that only the wanted time is left of the patience. With a
        // patience of 60 seconds, 25 would put it 35 seconds ago; a negative number leaves the
        // whole patience and puts it at now.
        rival.Missing = match.Now - MatchClock.Patience + time;
        // A shot that a scripted opponent has planned for the old turn number no longer counts.
        // RivalSleeps needs nothing more than this.
        match.Turn++;
        match.Send(new rs_pvp_disconnect { userSerial = rival.Player, watingTime = seconds < 0 ? -1 : (long)time.TotalMilliseconds });
        MatchClock.Wake(match, time);
    }

    [Command("has the missing opponent return")]
    public static void RivalReturns(RequestContext _, Player player)
    {
        Match match = FindWithRival(player, out Seat rival);
        rival.Missing = null;
        match.Send(new rs_pvp_connect { userSerial = rival.Player });
        // The drop has made the planned shot stale, so a scripted opponent whose turn it is has to
        // be set going again.
        if (match.Phase == MatchPhase.Aiming && match.ShootingSeat.Kind == SeatKind.Scripted) ScriptedPlayer.Play(match);
    }

    [Command("has a scripted opponent let this turn's time run out")]
    public static void RivalSleeps(RequestContext _, Player player) => FindWithRival(player, out Seat rival).Turn++;

    static void End(Player player, bool hasWon, EndReason reason)
    {
        Match match = Find(player);
        if (!match.HasBegun) throw new FormatException("The match has not begun.");
        int seat = match.SeatOf(player.Serial);
        // The match counts as long enough for the full prize.
        match.FirstTurn = null;
        if (match.Race is { } race)
        {
            // The race keeps its own scores, so the player's is set and shown before the match
            // ends.
            race.Score(player.Serial, hasWon ? match.Table.game_TargetScore : 0);
            match.Send(race.ScoreOf(race.Find(player.Serial)!));
        }

        Ending.Win(match, hasWon ? seat : 1 - seat, reason);
    }

    static Match Find(Player player) => player.Match ?? throw new FormatException("The player sits at no table.");

    static Match FindWithRival(Player player, out Seat rival)
    {
        Match match = Find(player);
        // The seats are 0 and 1, so 1 minus the player's seat is the opponent's.
        rival = match.Seats[1 - match.SeatOf(player.Serial)];
        return rival.IsPerson ? throw new FormatException("The opponent is a person.") : match;
    }
}

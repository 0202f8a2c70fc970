using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;
using Felthaven.Core.Rules;
using Felthaven.Server.Cues;
using Felthaven.Server.Money;
using Felthaven.Server.Profile;
using Felthaven.Server.World;

namespace Felthaven.Server.Matches;

/// <summary>Finds made-up opponents for players who would be alone otherwise.</summary>
static class BotOpponents
{
    const int Choice = 12;

    /// <summary>An opponent further ahead frightens a beginner.</summary>
    const int LevelsAhead = 3;
    const int RichEnough = 2;

    /// <summary>
    /// Finds a bot of about the player's level, one of those that the player has met least often. At carom it is always a computer player,
    /// since scripted ones only play pool.
    /// </summary>
    public static Seat Find(Player player, int room, SeatKind kind)
    {
        int level = player.Purse.Level;
        Encounters met = Encounters.Of(player);
        Bot[] near = [.. Bot.All.Where(one => one.Level <= level + LevelsAhead).OrderBy(one => Math.Abs(one.Level - level)).Take(Choice)];
        int least = near.Min(Met);
        Bot[] fresh = [.. near.Where(one => Met(one) == least)];
        return SeatOf(player.Context, fresh[player.Context.Random.Next(fresh.Length)].Serial, room, kind);

        int Met(Bot one) => met.WonAgainst(one.Serial) + met.LostAgainst(one.Serial);
    }

    /// <summary>One more made-up player of about this level.</summary>
    public static long Another(RequestContext context, int level, IEnumerable<long> others)
    {
        Bot[] near = [.. Bot.All.ExceptBy(others, static one => one.Serial).OrderBy(one => Math.Abs(one.Level - level)).Take(Choice)];
        return near[context.Random.Next(near.Length)].Serial;
    }

    public static Seat SeatOf(RequestContext context, long bot, int room, SeatKind kind) => new()
    {
        Player = bot,
        Kind = PoolJudge.For(context.Row<BS_GAMETABLE>(room).game_RoomRule1) == null ? SeatKind.Computer : kind,
        Coins = CoinsFor(context, room),
    };

    /// <summary>
    /// Returns what a player at a table learns about an opponent. A bot whose cue would beat the player's takes one like the player's for
    /// this match.
    /// </summary>
    public static rs_user_info Describe(Player player, long opponent)
    {
        RequestContext context = player.Context;
        rs_user_info info = PlayerInfo.Of(context, opponent);
        if (Bot.Find(opponent) == null || player.Cues.Current is not { } cue) return info;
        CueChains cues = context.Data.Views.Cues;
        if (cues.StatsOf(info.equippedCueIndex, info.equippedCueGrade).Sum() <= cues.StatsOf(cue.Index, cue.Grade).Sum()) return info;
        (info.equippedCueIndex, info.equippedCueGrade, info.equippedCueLv, info.cueAdvStat) =
            (cue.Index, cue.Grade, cue.Level, [.. cue.Parts]);
        return info;
    }

    public static long CoinsFor(RequestContext context, int room) =>
        context.Row<BS_GAMETABLE>(room).game_RoomEntranceMoney * (long)RichEnough;
}

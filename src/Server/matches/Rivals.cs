using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules;
using Felthaven.Server.Money;
using Felthaven.Server.World;

namespace Felthaven.Server.Matches;

/// <summary>Made-up players who sit down opposite lonely ones.</summary>
static class Rivals
{
    const int Choice = 8;
    const int RichEnough = 2;

    /// <summary>Somebody of about the same level; the scripted one can only play pool.</summary>
    public static Seat Find(Player player, int room, SeatKind kind)
    {
        int level = player.Purse.Level;
        Neighbour[] near = [.. Neighbour.All.OrderBy(one => Math.Abs(one.Level - level)).Take(Choice)];
        return SeatOf(player.Work, near[player.Work.Chance.Next(near.Length)].Serial, room, kind);
    }

    public static Seat SeatOf(Work work, long neighbour, int room, SeatKind kind) => new()
    {
        Player = neighbour,
        Kind = PoolJudge.For(work.Row<BS_GAMETABLE>(room).game_RoomRule1) == null ? SeatKind.Computer : kind,
        Coins = CoinsFor(work, room),
    };

    public static long CoinsFor(Work work, int room) => work.Row<BS_GAMETABLE>(room).game_RoomEntranceMoney * (long)RichEnough;
}

using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules;
using Felthaven.Server.Characters;
using Felthaven.Server.Money;
using Felthaven.Server.World;

namespace Felthaven.Server.Matches;

/// <summary>Made-up players who sit down opposite lonely ones.</summary>
static class Rivals
{
    const int Choice = 12;
    const int RichEnough = 2;

    /// <summary>Somebody of about the same level; the scripted one can only play pool.</summary>
    public static Seat Find(Player player, int room, SeatKind kind)
    {
        int level = player.Purse.Level;
        Neighbour[] near = [.. Neighbour.All.OrderBy(one => Math.Abs(one.Level - level)).Take(Choice)];
        return new()
        {
            Player = near[player.Work.Chance.Next(near.Length)].Serial,
            Kind = PoolJudge.For(player.Work.Row<BS_GAMETABLE>(room).game_RoomRule1) == null ? SeatKind.Computer : kind,
            Coins = CoinsFor(player.Work, room),
        };
    }

    public static long CoinsFor(Work work, int room) => work.Row<BS_GAMETABLE>(room).game_RoomEntranceMoney * (long)RichEnough;

    /// <summary>The characters that play along with somebody.</summary>
    public static rs_pvp_char_info TeamOf(Work work, Seat seat)
    {
        List<(BS_CHAR_GLOBAL Row, int Level)> team = seat.IsPerson ? OwnTeam(work.PlayerOf(seat.Player)) : MadeUpTeam(work, seat.Player);
        return new()
        {
            userSerial = seat.Player,
            charIndex = [.. team.Select(one => one.Row.index)],
            charGrade = [.. team.Select(one => one.Row.Grade)],
            charLevel = [.. team.Select(one => one.Level)],
        };
    }

    static List<(BS_CHAR_GLOBAL, int)> OwnTeam(Player player) =>
    [
        .. player.Characters.Equipped.Where(serial => serial != 0)
            .Select(serial => (player.Work.Row<BS_CHAR_GLOBAL>((int)serial), player.Characters.Of((int)serial).Level)),
    ];

    /// <summary>Beginners have none, the best three; always the same ones.</summary>
    static List<(BS_CHAR_GLOBAL, int)> MadeUpTeam(Work work, long serial)
    {
        const int LevelsForOne = 10;
        int level = Neighbour.Find(serial)!.Level;
        BS_CHAR_GLOBAL[] all = [.. work.Data.Tables.Rows<BS_CHAR_GLOBAL>()];
        return
        [
            .. Enumerable.Range(0, Math.Min(level / LevelsForOne, CharacterCards.Slots))
                .Select(place => (all[(int)(serial + (place * 5)) % all.Length], Math.Clamp(level / LevelsForOne, 1, 10))),
        ];
    }
}

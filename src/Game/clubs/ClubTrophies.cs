namespace Felthaven.Game.Clubs;

/// <summary>A club's trophies: one entry for each room that clubs fight for, won or not.</summary>
public sealed class ClubTrophies
{
    const int EightBall = 1, ThreeCushion = 2, NineBall = 3;

    /// <summary>How many trophies a club's card shows.</summary>
    const int Shown = 4;

    public static ClubTrophies None { get; } = new([]);

    readonly RoomTrophyData[] all;

    ClubTrophies(RoomTrophyData[] trophies) => all = trophies;

    public IReadOnlyList<RoomTrophyData> trophy_8ball => [.. all.Where(static trophy => trophy.table.groupIndex == EightBall)];

    public IReadOnlyList<RoomTrophyData> trophy_9ball => [.. all.Where(static trophy => trophy.table.groupIndex == NineBall)];

    public IReadOnlyList<RoomTrophyData> trophy_3cushion => [.. all.Where(static trophy => trophy.table.groupIndex == ThreeCushion)];

    public int TrophyTotalCount => all.Sum(static trophy => trophy.count);

    /// <summary>The trophies that the club has won. If they don't fill its card, trophies of the most expensive rooms follow.</summary>
    public IReadOnlyList<RoomTrophyData> trophy_best
    {
        get
        {
            var won = all.Where(static trophy => trophy.count > 0).OrderBy(static trophy => trophy.table.groupIndex)
                .ThenByDescending(static trophy => trophy.table.groupOrder).ToArray();
            return won.Length >= Shown ? won : [.. won, .. Dearest().Take(Shown - won.Length)];
        }
    }

    /// <param name="won">Rows of the trophy table, in any order. Trophies that no room has any more are left out.</param>
    /// <param name="counts">How often each was won.</param>
    /// <param name="hasComboRooms">Whether trophies of combo rooms are included.</param>
    public static ClubTrophies Of(List<int> won, List<int> counts, bool hasComboRooms = true) => new(
    [
        .. RoomTrophies(hasComboRooms).DistinctBy(static trophy => trophy.index)
            .Select(trophy => new RoomTrophyData(trophy, won.LastIndexOf(trophy.index) is >= 0 and var place ? counts[place] : 0)),
    ]);

    /// <summary>Every trophy, each won the given number of times.</summary>
    public static ClubTrophies Every(int count, bool hasComboRooms) =>
        new([.. RoomTrophies(hasComboRooms).Select(trophy => new RoomTrophyData(trophy, count))]);

    static IEnumerable<BS_TROPHY> RoomTrophies(bool hasComboRooms) => ClubRoomBattleModel.Instant.stageGuildList
        .Select(static room => TableUtil.Find<BS_GAMETABLE>(room.stageIndex))
        .OfType<BS_GAMETABLE>()
        .Where(room => hasComboRooms || room.index is < 5101 or > 5398)
        .Select(static room => TableUtil.Find<BS_TROPHY>(room.trophy_index))
        .OfType<BS_TROPHY>();

    static IEnumerable<RoomTrophyData> Dearest() => TableUtil.All<BS_GAMETABLE>()
        .OrderByDescending(static room => room.game_RoomEntranceMoney)
        .Select(static room => TableUtil.Find<BS_TROPHY>(room.trophy_index))
        .OfType<BS_TROPHY>()
        .Select(static trophy => new RoomTrophyData(trophy, 0));
}

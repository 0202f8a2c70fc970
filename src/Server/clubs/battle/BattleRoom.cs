using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Clubs.Battle;

/// <summary>A room that clubs fight for: who holds it, and what members have won there for their clubs this season.</summary>
[KeptAs("BattleRoom")]
public sealed class BattleRoom : Kept
{
    /// <summary>Serial of the club that holds the room; 0 for none so far.</summary>
    public int Holder { get; set; }

    /// <summary>Points by club in a file from a former release, until they are in the list of the season.</summary>
    [KeptAs("Points")]
    public Dictionary<int, int> FormerPoints { get; set; } = [];

    internal RoomRanking Ranking => new(Work, (int)Number, Work.Get<ClubSeason>().Round, Work.Get<ClubSeason>().Share);

    string List => RoomRanking.ListOf((int)Number, Work.Get<ClubSeason>().Round);

    /// <summary>All rooms of the battle, in the order of the table. Closed ones are left out, since nobody can win anything there.</summary>
    public static IEnumerable<BS_GAMETABLE> All(Work work) => work.Data.Tables.Rows<BS_GAMETABLE>().Where(static room => FamilyOf(room.index) == room.index && !room.game_ServiceType);

    /// <summary>Null where nobody holds the room.</summary>
    public static Club? HolderOf(Work work, int room) => Find(work, room) is { } battle ? work.Clubs.Find(battle.Holder) : null;

    /// <summary>How the clubs stand now; null for a room outside the battle.</summary>
    internal static RoomRanking? RankingIn(Work work, int room) => Find(work, room)?.Ranking;

    [Order("gives a player's club points in a room")]
    public static void RoomPoints(Work _, Player player, int room, int points) =>
        Count(player.Club ?? throw new FormatException("The player is in no club."), room, points);

    /// <summary>Counts points that a member has won in a room.</summary>
    public static void Count(Club club, int room, int points)
    {
        if (Find(club.Work, room) is { } battle) club.Work.SetScore(battle.List, club.Serial, club.Work.Scores(battle.List).ScoreOf(club.Serial) + points);
    }

    /// <summary>Removes a club that has ended from the rankings of all rooms.</summary>
    internal static void Forget(Club club)
    {
        foreach (BS_GAMETABLE room in All(club.Work)) club.Work.SetScore(Find(club.Work, room.index)!.List, club.Serial, 0);
    }

    internal void EnterFormerPoints()
    {
        ClubRegister clubs = Work.Clubs;
        foreach ((int club, int points) in FormerPoints.Where(club => clubs.Exists(club.Key))) Work.SetScore(List, club, points);
        FormerPoints = [];
    }

    /// <summary>Gives the room to the best club. If no club has points, the holder stays.</summary>
    internal void End(BS_GAMETABLE room, int round, DateTime when)
    {
        if (new RoomRanking(Work, (int)Number, round, share: 1).Best(1).FirstOrDefault() is not { Club: not 0 and var best }) return;
        Holder = best;
        if (Work.Data.Tables.FindData<BS_TROPHY>(room.trophy_index) is { } trophy) Work.Clubs.Find(best)?.WinTrophy(trophy, when);
    }

    /// <summary>Null for a room outside the battle.</summary>
    static BattleRoom? Find(Work work, int room)
    {
        ClubSeason.Current(work);
        return FamilyOf(room) is not 0 and var family ? work.Get<BattleRoom>(family) : null;
    }

    /// <summary>
    /// Rooms that differ only in their stakes count as one, under the number of the first. Returns 0 for a room outside the battle.
    /// </summary>
    static int FamilyOf(int room) => room switch
    {
        (> 1100 and < 1200) or (> 2100 and < 2200) or (> 4100 and < 4200) => room,
        > 5100 and < 5400 => (room / 100 * 100) + 1,
        _ => 0,
    };
}

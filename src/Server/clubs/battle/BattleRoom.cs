using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Clubs.Battle;

/// <summary>A room that clubs fight for: who holds it, and what members have won there for their clubs this season.</summary>
[StorageName("BattleRoom")]
public sealed class BattleRoom : Entity
{
    /// <summary>Serial of the club that holds the room; 0 for none so far.</summary>
    public int Holder { get; set; }

    /// <summary>Points by club in a file from a former release, until they are in the list of the season.</summary>
    [StorageName("Points")]
    public Dictionary<int, int> FormerPoints { get; set; } = [];

    internal RoomRanking Ranking => new(Context, (int)Number, Context.Get<ClubSeason>().Round, Context.Get<ClubSeason>().Share);

    string List => RoomRanking.ListOf((int)Number, Context.Get<ClubSeason>().Round);

    /// <summary>
    /// All rooms of the battle, in the order of the table. Closed ones are left out, since nobody can win anything there.
    /// </summary>
    public static IEnumerable<BS_GAMETABLE> All(RequestContext context) =>
        context.Data.Tables.Rows<BS_GAMETABLE>().Where(static room => FamilyOf(room.index) == room.index && !room.game_ServiceType);

    /// <summary>Null where nobody holds the room.</summary>
    public static Club? HolderOf(RequestContext context, int room) =>
        Find(context, room) is { } battle ? context.Clubs.Find(battle.Holder) : null;

    /// <summary>How the clubs stand now; null for a room outside the battle.</summary>
    internal static RoomRanking? RankingIn(RequestContext context, int room) => Find(context, room)?.Ranking;

    [Command("gives a player's club points in a room")]
    public static void RoomPoints(RequestContext _, Player player, int room, int points) =>
        Count(player.Club ?? throw new FormatException("The player is in no club."), room, points);

    /// <summary>Counts points that a member has won in a room.</summary>
    public static void Count(Club club, int room, int points)
    {
        if (Find(club.Context, room) is { } battle)
            club.Context.SetScore(battle.List, club.Serial, club.Context.Scores(battle.List).ScoreOf(club.Serial) + points);
    }

    /// <summary>Removes a club that has ended from the rankings of all rooms.</summary>
    internal static void Forget(Club club)
    {
        foreach (BS_GAMETABLE room in All(club.Context)) club.Context.SetScore(Find(club.Context, room.index)!.List, club.Serial, 0);
    }

    internal void EnterFormerPoints()
    {
        ClubRegister clubs = Context.Clubs;
        foreach ((int club, int points) in FormerPoints.Where(club => clubs.Exists(club.Key))) Context.SetScore(List, club, points);
        FormerPoints = [];
    }

    /// <summary>Gives the room to the best club. If no club has points, the holder stays.</summary>
    internal void End(BS_GAMETABLE room, int round, DateTime when)
    {
        if (new RoomRanking(Context, (int)Number, round, share: 1).Best(1).FirstOrDefault() is not { Club: not 0 and var best }) return;
        Holder = best;
        if (Context.Data.Tables.FindData<BS_TROPHY>(room.trophy_index) is { } trophy) Context.Clubs.Find(best)?.WinTrophy(trophy, when);
    }

    /// <summary>Null for a room outside the battle.</summary>
    static BattleRoom? Find(RequestContext context, int room)
    {
        ClubSeason.Current(context);
        return FamilyOf(room) is not 0 and var family ? context.Get<BattleRoom>(family) : null;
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

using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Clubs.Battle;

/// <summary>A room that clubs fight for: who holds it, and what members have won there for their clubs this season.</summary>
[KeptAs("BattleRoom")]
public sealed class BattleRoom : Kept
{
    /// <summary>Serial of the club that holds the room; 0 for none so far.</summary>
    public int Holder { get; set; }

    /// <summary>This season's points by club, without those that <see cref="SeededPoints"/> adds for the made-up clubs.</summary>
    public Dictionary<int, int> Points { get; set; } = [];

    /// <summary>All rooms of the battle, in the order of the table. Closed ones are left out, since nobody can win anything there.</summary>
    public static IEnumerable<BS_GAMETABLE> All(Work work) => work.Data.Tables.Rows<BS_GAMETABLE>().Where(static room => FamilyOf(room.index) == room.index && !room.game_ServiceType);

    /// <summary>Null where nobody holds the room.</summary>
    public static Club? HolderOf(Work work, int room) => Find(work, room) is { } battle ? work.Clubs.Find(battle.Holder) : null;

    /// <summary>How the clubs stand now; empty for a room outside the battle.</summary>
    public static List<Standing> StandingsIn(Work work, int room) => Find(work, room) is { } battle ? battle.Standings(ClubSeason.Current(work), ClubSeason.Current(work).Share) : [];

    [Order("gives a player's club points in a room")]
    public static void RoomPoints(Work _, Player player, int room, int points) =>
        Count(player.Club ?? throw new FormatException("The player is in no club."), room, points);

    /// <summary>Counts points that a member has won in a room.</summary>
    public static void Count(Club club, int room, int points)
    {
        if (Find(club.Work, room) is { } battle) battle.Points[club.Serial] = battle.Points.GetValueOrDefault(club.Serial) + points;
    }

    /// <summary>The clubs that have points, the best first.</summary>
    /// <param name="season">The current one.</param>
    /// <param name="share">How much of the season is over, from 0 to 1.</param>
    public List<Standing> Standings(ClubSeason season, double share)
    {
        Dictionary<int, int> all = new(Points);
        foreach (int club in SeededPoints.ClubsIn((int)Number)) all[club] = all.GetValueOrDefault(club) + SeededPoints.Of(club, (int)Number, season.Round, share);
        ClubRegister clubs = Work.Clubs;
        var ranked = all.Where(club => club.Value > 0 && clubs.Serials.Contains(club.Key)).OrderByDescending(static club => club.Value).ThenBy(static club => club.Key).ToArray();
        return [.. ranked.Select((club, place) => new Standing(club.Key, club.Value, place + 1, ranked.Length))];
    }

    /// <summary>Gives the room to the best club, pays the prizes and clears the points. If no club has points, the holder stays.</summary>
    internal void End(BS_GAMETABLE room, ClubSeason season, DateTime when)
    {
        List<Standing> standings = Standings(season, share: 1);
        Points.Clear();
        if (standings.Count == 0) return;
        Holder = standings[0].Club;
        if (Work.Data.Tables.FindData<BS_TROPHY>(room.trophy_index) is { } trophy) Work.Clubs.Find(Holder)!.WinTrophy(trophy, when);
        foreach (Standing standing in standings) SeasonPrizes.Pay(Work, room, season.Round, standing);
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

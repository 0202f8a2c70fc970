/*
 * Orders that act on a player's club directly: they move the player, name a leader, invite, give
 * points or start a bonus. Each first gets its Club through Find or ClubOf, whose FormatException
 * stops the order before any change. After a move the player is told the new status, and a bonus
 * is told to all members, both when it starts and when its time is up.
 */
namespace Felthaven.Server.Clubs;

static class ClubOrders
{
    [Order("moves a player into a club, like Seven Corners")]
    public static void JoinClub(Work work, Player player, string club)
    {
        Club found = Find(work, club);
        player.Club?.Leave(player);
        found.Add(player);
        player.Tell(new rs_join_guild { guildSerial = found.Serial });
        OwnClub.TellStatus(player);
    }

    [Order("makes a player the leader of the club")]
    public static void LeadClub(Work _, Player player) => ClubOf(player).Lead(player);

    [Order("has a club invite a player")]
    public static void ClubInvites(Work work, Player player, string club)
    {
        List<int> invitations = player.Get<Membership>().Invitations;
        int serial = Find(work, club).Serial;
        // Keeps each serial in the list once, so repeating the order changes nothing.
        if (!invitations.Contains(serial)) invitations.Add(serial);
    }

    /// <summary>
    /// Earn doubles the points while a bonus runs, so 100 count as 200, and then places the club
    /// anew in the rankings.
    /// </summary>
    [Order("gives points to a player's club, and with them levels")]
    public static void ClubPoints(Work _, Player player, int points) => ClubOf(player).Earn(player.Serial, points);

    [Order("doubles the points that a player's club earns, for some hours")]
    public static void ClubBonus(Work work, Player player, int hours = 24)
    {
        Club club = ClubOf(player);
        int serial = club.Serial;
        club.BonusEnds = work.Seconds + (hours * 3600L);
        TellMembers(work, serial);
        work.After(TimeSpan.FromHours(hours), later => TellMembers(later, serial));
    }

    static void TellMembers(Work work, int club)
    {
        // A club that has ended since the bonus began is null here, and nobody is told.
        foreach (ClubMember member in work.Clubs.Find(club)?.Members ?? []) OwnClub.TellStatus(work.PlayerOf(member.Player));
    }

    static Club Find(Work work, string name) => work.Clubs.Find(name) ?? throw new FormatException($"There is no club \"{name}\".");

    static Club ClubOf(Player player) => player.Club ?? throw new FormatException($"{ClubPeople.NameOf(player)} is in no club.");
}

/*
 * Text commands that change a player's club without the rules for players' own requests, such as
 * invitations, free seats or being the leader. Find and ClubOf turn a name or a player into a
 * Club, or throw a FormatException before anything has changed. Joining, leading and earning then
 * go through Club's own methods, which also write the history.
 */
namespace Felthaven.Server.Clubs;

static class ClubCommands
{
    [Command("moves a player into a club, like Seven Corners")]
    public static void JoinClub(RequestContext context, Player player, string club)
    {
        // Has to come before Leave: an unknown name throws here, and the player keeps the old
        // club.
        Club found = Find(context, club);
        player.Club?.Leave(player);
        found.Add(player);
        player.Send(new rs_join_guild { guildSerial = found.Serial });
        OwnClub.SendStatus(player);
    }

    [Command("makes a player the leader of the club")]
    public static void LeadClub(RequestContext _, Player player) => ClubOf(player).Lead(player);

    [Command("has a club invite a player")]
    public static void ClubInvites(RequestContext context, Player player, string club)
    {
        List<int> invitations = player.Get<Membership>().Invitations;
        int serial = Find(context, club).Serial;
        if (!invitations.Contains(serial)) invitations.Add(serial);
    }

    [Command("gives points to a player's club, and with them levels")]
    public static void ClubPoints(RequestContext _, Player player, int points) => ClubOf(player).Earn(player.Serial, points);

    [Command("doubles the points that a player's club earns, for some hours")]
    public static void ClubBonus(RequestContext context, Player player, int hours = 24)
    {
        Club club = ClubOf(player);
        int serial = club.Serial;
        // Replaces a bonus that still runs instead of adding to it: with 1 hour the end is 3600
        // seconds from now, whatever was left.
        club.BonusEnds = context.Seconds + (hours * 3600L);
        SendStatusToMembers(context, serial);
        // Keeps the serial, not the club, which may have ended by then.
        context.After(TimeSpan.FromHours(hours), later => SendStatusToMembers(later, serial));
    }

    static void SendStatusToMembers(RequestContext context, int club)
    {
        foreach (ClubMember member in context.Clubs.Find(club)?.Members ?? []) OwnClub.SendStatus(context.PlayerOf(member.Player));
    }

    static Club Find(RequestContext context, string name) =>
        context.Clubs.Find(name) ?? throw new FormatException($"There is no club \"{name}\".");

    static Club ClubOf(Player player) => player.Club ?? throw new FormatException($"{ClubPeople.NameOf(player)} is in no club.");
}

/*
 * Handles players' requests to join or leave a club and a leader's invitations. Each method checks
 * its rules first and throws a RefusedException with the reason, so a refused request changes
 * nothing. These checks also keep what Club.Add asks of its callers: the player is in no club, and
 * a seat is free.
 */
using Felthaven.Server.Friends;
using Felthaven.Server.World;

namespace Felthaven.Server.Clubs;

/// <summary>Players join and leave clubs, and leaders invite them.</summary>
static class Joining
{
    const int Done = 0;

    [Answers]
    public static void Join(RequestContext context, rq_join_guild asked)
    {
        const int InClub = 1, Unknown = 2, Full = 3, NotInvited = 4, NotNow = 6;
        Player player = context.Player;
        Club? club = context.Clubs.Find(asked.guildSerial);
        // The first reason that fits wins: a player with a club gets InClub even for an unknown
        // serial, and an invited one gets Full if no seat is left. If MayJoin says no, an open
        // club gives NotNow and a closed one NotInvited.
        int result = player.HasClub ? InClub
            : club == null ? Unknown
            : club.IsFull ? Full
            : player.Get<Membership>().MayJoin(club) ? Done
            : club.IsOpen ? NotNow
            : NotInvited;
        if (result != Done) throw new RefusedException(new rs_join_guild { result = (byte)result, guildSerial = asked.guildSerial });
        club!.Add(player);
        OwnClub.SendStatus(player);
        context.Answer(new rs_join_guild { result = Done, guildSerial = club.Serial });
    }

    /// <summary>A leader has to hand the club over first. Only the last member can leave as its leader, which ends the club.</summary>
    [Answers]
    public static void Leave(RequestContext context, rq_leave_guild _)
    {
        const int NoClub = 1, HasMembers = 2;
        Player player = context.Player;
        if (player.Club is not { } club) throw new RefusedException(new rs_leave_guild { result = NoClub });
        // Without this check, Club.Remove would pass the lead to the member with the most points.
        if (club.Leader == player.Serial && club.Members.Count > 1) throw new RefusedException(new rs_leave_guild { result = HasMembers });
        club.Leave(player);
        context.Answer(new rs_leave_guild { result = Done });
    }

    [Answers]
    public static void Invite(RequestContext context, rq_guild_invite asked)
    {
        const int NotPossible = 1, InClub = 2, InvitedAlready = 3;
        Player player = context.Player, guest = context.PlayerOf(asked.userSerial);
        Membership membership = guest.Get<Membership>();
        if (player.Club is not { } club || club.Leader != player.Serial || club.IsFull || !FriendBook.Exists(context, guest.Serial))
            Refuse(NotPossible);
        else if (membership.Club != 0) Refuse(InClub);
        else if (membership.Invitations.Contains(club.Serial)) Refuse(InvitedAlready);
        // Made-up players accept at once.
        else if (Bot.Find(guest.Serial) != null) club.Add(guest);
        else membership.Invitations.Add(club.Serial);
        // Reached only after the guest was added or invited, since Refuse always throws.
        context.Answer(new rs_guild_invite { result = Done });

        static void Refuse(int result) => throw new RefusedException(new rs_guild_invite { result = result });
    }
}

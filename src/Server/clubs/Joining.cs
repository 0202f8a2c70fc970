using Felthaven.Server.Friends;
using Felthaven.Server.World;

namespace Felthaven.Server.Clubs;

/// <summary>Players join and leave clubs, and leaders invite them.</summary>
static class Joining
{
    const int Done = 0;

    [Answers]
    public static void Join(Work work, rq_join_guild asked)
    {
        const int InClub = 1, Unknown = 2, Full = 3, NotInvited = 4;
        Player player = work.Player;
        Club? club = work.Clubs.Find(asked.guildSerial);
        int result = player.HasClub ? InClub
            : club == null ? Unknown
            : club.IsFull ? Full
            : club.IsOpen || player.Get<Membership>().Invitations.Contains(club.Serial) ? Done
            : NotInvited;
        if (result != Done) throw new Refused(new rs_join_guild { result = (byte)result, guildSerial = asked.guildSerial });
        club!.Add(player);
        OwnClub.TellStatus(player);
        work.Answer(new rs_join_guild { result = Done, guildSerial = club.Serial });
    }

    /// <summary>A leader has to hand the club over first. Only the last member can leave as its leader, which ends the club.</summary>
    [Answers]
    public static void Leave(Work work, rq_leave_guild _)
    {
        const int NoClub = 1, HasMembers = 2;
        Player player = work.Player;
        if (player.Club is not { } club) throw new Refused(new rs_leave_guild { result = NoClub });
        if (club.Leader == player.Serial && club.Members.Count > 1) throw new Refused(new rs_leave_guild { result = HasMembers });
        club.Leave(player);
        work.Answer(new rs_leave_guild { result = Done });
    }

    [Answers]
    public static void Invite(Work work, rq_guild_invite asked)
    {
        const int NotPossible = 1, InClub = 2, InvitedAlready = 3;
        Player player = work.Player, guest = work.PlayerOf(asked.userSerial);
        Membership membership = guest.Get<Membership>();
        if (player.Club is not { } club || club.Leader != player.Serial || club.IsFull || !FriendBook.Exists(work, guest.Serial)) Refuse(NotPossible);
        else if (membership.Club != 0) Refuse(InClub);
        else if (membership.Invitations.Contains(club.Serial)) Refuse(InvitedAlready);
        // Made-up players accept at once.
        else if (Bot.Find(guest.Serial) != null) club.Add(guest);
        else membership.Invitations.Add(club.Serial);
        work.Answer(new rs_guild_invite { result = Done });

        static void Refuse(int result) => throw new Refused(new rs_guild_invite { result = result });
    }
}

/*
 * Answers a request for the members of the player's own club with numbered pages, followed by a
 * message that ends the list. List cuts the members into pages, and Page fills each from the
 * member's points, profile and membership. NameOf gives the nickname that clubs write into their
 * history.
 */
using Felthaven.Server.Profile;

namespace Felthaven.Server.Clubs;

/// <summary>Lists the members of a player's club.</summary>
static class ClubPeople
{
    const int OnePage = 25;

    /// <summary>Sends an empty list to a player without a club.</summary>
    [Answers]
    public static void List(RequestContext context, rq_guild_members _)
    {
        int page = 0;
        // 60 members make pages 0, 1 and 2 with 25, 25 and 10 members. Without members there is no
        // page, only the end message.
        foreach (ClubMember[] members in (context.Player.Club?.Members ?? []).Chunk(OnePage))
            context.Answer(Page(context, page++, members));
        context.Answer(new rs_guild_member_list_end());
    }

    public static string NameOf(Player player) => PlayerInfo.Of(player.Context, player.Serial).nickname;

    static rs_guild_member_list Page(RequestContext context, int number, ClubMember[] members)
    {
        rs_guild_member_list page = new() { pageIndex = number };
        // The lists of a page belong together by position, so each member has to add exactly one
        // entry to every list.
        foreach (ClubMember member in members)
        {
            rs_user_info player = PlayerInfo.Of(context, member.Player);
            long away = PlayerInfo.SecondsAway(context, member.Player);
            page.memberSerials.Add(member.Player);
            page.memberNames.Add(player.nickname);
            page.memberProfiles.Add(player.profile);
            page.memberGrades.Add(player.grade);
            page.memberLevels.Add(player.lv);
            page.memberLocations.Add(player.location);
            page.memberLogins.Add((byte)(away == 0 ? 1 : 0));
            page.loginElapseDate.Add(away);
            page.totalScores.Add(member.Points);
            page.weeklyScores.Add(member.WeekPoints);
            // A member whose record can't be read counts as not checked in, so the page still gets
            // through.
            bool hasCheckedIn = context.ReadOrDefault(
                member.Player, () => context.PlayerOf(member.Player).Get<Membership>().HasCheckedIn, otherwise: false);
            page.donateCheck.Add((byte)(hasCheckedIn ? 0 : 1));
        }

        return page;
    }
}

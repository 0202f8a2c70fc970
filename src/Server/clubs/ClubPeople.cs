using Felthaven.Server.Profile;

namespace Felthaven.Server.Clubs;

/// <summary>Lists the members of a player's club.</summary>
static class ClubPeople
{
    const int OnePage = 25;

    /// <summary>Sends an empty list to a player without a club.</summary>
    [Answers]
    public static void List(Work work, rq_guild_members _)
    {
        int page = 0;
        foreach (ClubMember[] members in (work.Player.Club?.Members ?? []).Chunk(OnePage)) work.Answer(Page(work, page++, members));
        work.Answer(new rs_guild_member_list_end());
    }

    public static string NameOf(Player player) => PlayerInfo.Of(player.Work, player.Serial).nickname;

    static rs_guild_member_list Page(Work work, int number, ClubMember[] members)
    {
        rs_guild_member_list page = new() { pageIndex = number };
        foreach (ClubMember member in members)
        {
            rs_user_info player = PlayerInfo.Of(work, member.Player);
            long away = PlayerInfo.SecondsAway(work, member.Player);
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
            page.donateCheck.Add((byte)(work.LookAtOneOfMany(member.Player, () => work.PlayerOf(member.Player).Get<Membership>().HasCheckedIn, otherwise: false) ? 0 : 1));
        }

        return page;
    }
}

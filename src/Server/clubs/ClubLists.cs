namespace Felthaven.Server.Clubs;

/// <summary>Lists for players who are looking for a club.</summary>
static class ClubLists
{
    const int OnePage = 50;

    /// <summary>
    /// Clubs in one answer of recommendations. Asking again brings the next ones, and after the last ones the first again.
    /// </summary>
    const int AtOnce = 10;

    [Answers]
    public static void List(RequestContext context, rq_guildlist asked)
    {
        const int Top = 0, Invited = 1, Recommended = 2;
        ClubRegister clubs = context.Clubs;
        int start = Math.Max(0, asked.start), count = Math.Clamp(asked.count, 0, OnePage);
        rs_guildlist answer = Page(context, asked.type switch
        {
            Top => clubs.Ranked(start, count),
            Invited => clubs.Rank(context.Player.Get<Membership>().Invitations.Select(static club => (long)club)).Skip(start).Take(count),
            Recommended => clubs.OpenBehind(asked.start).Take(Math.Min(count, AtOnce)),
            _ => [],
        });
        (answer.type, answer.startindex) = (asked.type, asked.start);
        context.Answer(answer);
    }

    [Answers]
    public static void Search(RequestContext context, rq_guild_search_name asked)
    {
        IEnumerable<int> found = asked.exactmatch == 0 ? ClubNames.Search(context, asked.name)
            : context.Clubs.Find(asked.name) is { } club ? [club.Serial]
            : [];
        context.Answer(Page(context, found.Take(OnePage)).As<rs_guild_search_name>());
    }

    static rs_guildlist Page(RequestContext context, IEnumerable<int> clubs)
    {
        rs_guildlist page = new();
        foreach (int serial in clubs)
        {
            // Not Find, which may begin the club's day and so change the ranking that is being listed.
            if (context.ReadOrDefault(serial, () => context.Get<Club>(serial), null) is not { } club) continue;
            page.guildSerial.Add(club.Serial);
            page.name.Add(club.Name);
            page.level.Add(club.Level);
            page.membercount.Add(club.Members.Count);
            page.maxMembercount.Add(club.Seats);
            page.emblem.Add(club.Emblem);
            page.location.Add(club.Country);
            page.totalScore.Add(club.Points);
            page.totalRank.Add(context.Clubs.RankOf(club));
            page.isAutoJoin.Add((byte)(club.IsOpen ? 1 : 0));
        }

        return page;
    }
}

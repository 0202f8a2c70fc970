namespace Felthaven.Server.Clubs;

/// <summary>Lists for players who are looking for a club.</summary>
static class ClubLists
{
    const int OnePage = 50;

    /// <summary>Clubs in one answer of recommendations. Asking again brings the next ones, and after the last ones the first again.</summary>
    const int AtOnce = 10;

    [Answers]
    public static void List(Work work, rq_guildlist asked)
    {
        const int Top = 0, Invited = 1, Recommended = 2;
        IEnumerable<(Club Club, int Rank)> clubs = Ranked(work);
        List<int> invitations = work.Player.Get<Membership>().Invitations;
        int count = Math.Clamp(asked.count, 0, OnePage);
        clubs = asked.type switch
        {
            Top => clubs.Skip(asked.start).Take(count),
            Invited => clubs.Where(one => invitations.Contains(one.Club.Serial)).Skip(asked.start).Take(count),
            Recommended => Recommend([.. clubs.Where(static one => one.Club is { IsOpen: true, IsFull: false })], asked.start).Take(Math.Min(count, AtOnce)),
            _ => [],
        };
        rs_guildlist answer = Page(clubs);
        (answer.type, answer.startindex) = (asked.type, asked.start);
        work.Answer(answer);
    }

    [Answers]
    public static void Search(Work work, rq_guild_search_name asked)
    {
        work.Answer(Page(Ranked(work).Where(one => Fits(one.Club)).Take(OnePage)).As<rs_guild_search_name>());

        bool Fits(Club club) => asked.exactmatch != 0
            ? club.Name.Equals(asked.name, StringComparison.OrdinalIgnoreCase)
            : club.Name.Contains(asked.name, StringComparison.OrdinalIgnoreCase);
    }

    static IEnumerable<(Club Club, int Rank)> Ranked(Work work) => work.Clubs.Ranked().Select(static (club, place) => (club, place + 1));

    static rs_guildlist Page(IEnumerable<(Club, int)> clubs)
    {
        rs_guildlist page = new();
        foreach ((Club club, int rank) in clubs)
        {
            page.guildSerial.Add(club.Serial);
            page.name.Add(club.Name);
            page.level.Add(club.Level);
            page.membercount.Add(club.Members.Count);
            page.maxMembercount.Add(club.Seats);
            page.emblem.Add(club.Emblem);
            page.location.Add(club.Country);
            page.totalScore.Add(club.Points);
            page.totalRank.Add(rank);
            page.isAutoJoin.Add((byte)(club.IsOpen ? 1 : 0));
        }

        return page;
    }

    static IEnumerable<(Club, int Rank)> Recommend((Club, int Rank)[] clubs, int after)
    {
        var rest = clubs.Where(one => one.Rank > after);
        return rest.Any() ? rest : clubs;
    }
}

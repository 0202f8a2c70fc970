namespace Felthaven.Server.Clubs;

/// <summary>For who looks for a club.</summary>
static class ClubLists
{
    const int OnePage = 50;

    /// <summary>Asking again for recommended ones brings others, and after the last the first again.</summary>
    const int AtOnce = 10;

    [Answers]
    public static void List(Work work, rq_guildlist asked)
    {
        const int Top = 0, Invited = 1, Recommended = 2;
        List<Club> ranked = work.Clubs.Ranked();
        IEnumerable<(Club Club, int Rank)> clubs = ranked.Select(static (club, place) => (club, place + 1));
        List<int> invitations = work.Player.Get<Membership>().Invitations;
        int count = Math.Clamp(asked.count, 0, OnePage);
        clubs = asked.type switch
        {
            Top => clubs.Skip(asked.start).Take(count),
            Invited => clubs.Where(one => invitations.Contains(one.Club.Serial)).Skip(asked.start).Take(count),
            Recommended => Recommend([.. clubs.Where(static one => one.Club is { IsOpen: true, IsFull: false })], asked.start).Take(Math.Min(count, AtOnce)),
            _ => [],
        };
        rs_guildlist answer = new() { type = asked.type, startindex = asked.start };
        foreach ((Club club, int rank) in clubs)
        {
            answer.guildSerial.Add(club.Serial);
            answer.name.Add(club.Name);
            answer.level.Add(club.Level);
            answer.membercount.Add(club.Members.Count);
            answer.maxMembercount.Add(club.Seats);
            answer.emblem.Add(club.Emblem);
            answer.location.Add(club.Country);
            answer.totalScore.Add(club.Points);
            answer.totalRank.Add(rank);
            answer.isAutoJoin.Add((byte)(club.IsOpen ? 1 : 0));
        }

        work.Answer(answer);
    }

    [Answers]
    public static void Search(Work work, rq_guild_search_name asked)
    {
        rs_guild_search_name answer = new();
        List<Club> ranked = work.Clubs.Ranked();
        foreach (Club club in ranked.Where(Fits).Take(OnePage))
        {
            answer.guildSerial.Add(club.Serial);
            answer.name.Add(club.Name);
            answer.level.Add(club.Level);
            answer.membercount.Add(club.Members.Count);
            answer.maxMembercount.Add(club.Seats);
            answer.emblem.Add(club.Emblem);
            answer.location.Add(club.Country);
            answer.totalScore.Add(club.Points);
            answer.totalRank.Add(1 + ranked.IndexOf(club));
            answer.isAutoJoin.Add((byte)(club.IsOpen ? 1 : 0));
        }

        work.Answer(answer);

        bool Fits(Club club) => asked.exactmatch != 0
            ? club.Name.Equals(asked.name, StringComparison.OrdinalIgnoreCase)
            : club.Name.Contains(asked.name, StringComparison.OrdinalIgnoreCase);
    }

    static IEnumerable<(Club, int Rank)> Recommend((Club, int Rank)[] clubs, int after)
    {
        var rest = clubs.Where(one => one.Rank > after);
        return rest.Any() ? rest : clubs;
    }
}

using Felthaven.Server.Chat;
using Felthaven.Server.Clubs.Battle;
using Felthaven.Server.Rankings;
using Felthaven.Server.World;

namespace Felthaven.Server.Clubs;

/// <summary>
/// All clubs, and their ranking. Each day begins for each club alone: at once if somebody needs the club, for the others in small steps,
/// since for all together it would keep players waiting.
/// </summary>
[StorageName("ClubRegister")]
public sealed class ClubRegister : Entity
{
    const string ByPoints = "Clubs by points", WithSeats = "Clubs with seats", ByDay = "Clubs by day";

    /// <summary>Clubs whose day begins in one step. At first there are fewer, so a small server needs no second one.</summary>
    const int AtOnce = 50;

    /// <summary>Clubs that are in no list yet: those that exist from the start, and those from a former release.</summary>
    [StorageName("Serials")]
    public List<int> Unlisted { get; set; } = [.. SeededClub.All.Select(static club => club.Serial)];

    /// <summary>The last day that has begun.</summary>
    public DateTime Today { get; set; }

    /// <summary>The day that began before <see cref="Today"/>: yesterday, or long ago if nobody was here.</summary>
    public DateTime LastDay { get; set; }

    /// <summary>How many days have begun. The clock may be set back, this never is.</summary>
    public int Days { get; set; } = 1;

    /// <summary>How many weeks have ended. Each week has a ranking of its own.</summary>
    public int Weeks { get; set; }

    /// <summary>When the last week ended, until all clubs have their rank in it.</summary>
    public DateTime? WeekEnd { get; set; }

    ScoreList Ranking => Context.Scores(ByPoints);

    bool HasMore => WeekEnd != null || IsBehind;

    /// <summary>Whether there are clubs whose day hasn't begun yet; they are the last ones of the list.</summary>
    bool IsBehind => Context.Scores(ByDay) is { Count: > 0 and var count } all && all[count - 1].Score < Days;

    public bool Exists(int serial) => Context.Scores(ByDay).ScoreOf(serial) > 0;

    /// <summary>
    /// Null for a club that doesn't exist, or no longer does, and for one that can't be read: its members can still play.
    /// </summary>
    public Club? Find(int serial) => Exists(serial) ? Context.ReadOrDefault(serial, () => Get(serial), null) : null;

    /// <param name="name">Capital and small letters count as the same.</param>
    public Club? Find(string name) => Find(SerialOf(name));

    /// <summary>0 if no club has this name.</summary>
    /// <param name="name">Capital and small letters count as the same.</param>
    public int SerialOf(string name) =>
        Context.Server.Entities.Find<Club>(ClubNames.MarkOf(name)) is { } serial && Exists((int)serial) ? (int)serial : 0;

    public int RankOf(Club club) => 1 + Ranking.CountBefore(new(club.Serial, ScoreOf(club)));

    /// <summary>A range of all clubs, the one with the most points first.</summary>
    public IEnumerable<int> Ranked(int start, int count) => Ranking.Rows(start, count).Select(static row => (int)row.Number);

    /// <summary>Orders clubs by their points, the one with the most first.</summary>
    public IEnumerable<int> Rank(IEnumerable<long> clubs)
    {
        ScoreList ranking = Ranking;
        return clubs.Select(club => new ScoreEntry(club, ranking.ScoreOf(club)))
            .Where(static row => row.Score > 0).Order().Select(static row => (int)row.Number);
    }

    /// <summary>Clubs behind this rank that everybody can join, the best first. If there are none, the list begins anew.</summary>
    public IEnumerable<int> OpenBehind(int rank)
    {
        ScoreList open = Context.Scores(WithSeats);
        int first = rank <= 0 ? 0
            : rank > Ranking.Count ? open.Count
            : open.CountBefore(Ranking[rank - 1] with { Number = Ranking[rank - 1].Number + 1 });
        for (int place = first == open.Count ? 0 : first; place < open.Count; place++) yield return (int)open[place].Number;
    }

    /// <summary>Makes a new club, with its leader as the only member.</summary>
    public Club Found(string name, Player leader)
    {
        Club club = Context.Get<Club>(Context.NewSerial());
        club.Leader = leader.Serial;
        ClubNames.Give(club, name);
        Context.SetScore(ByDay, club.Serial, Days);
        club.Add(leader);
        return club;
    }

    public void End(Club club)
    {
        ClubNames.Forget(club);
        foreach (string list in (string[])[ByPoints, WithSeats, ByDay, ByWeek(Weeks)]) Context.SetScore(list, club.Serial, 0);
        BattleRoom.Forget(club);
        Context.Remove(Context.Get<ClubChat>(club.Serial));
        Context.Remove(club);
    }

    /// <summary>Gives a club its place in the rankings. Called after each change of its points, its members or its rules.</summary>
    internal void Place(Club club)
    {
        Context.SetScore(ByPoints, club.Serial, ScoreOf(club));
        Context.SetScore(WithSeats, club.Serial, club is { IsOpen: true, IsFull: false } ? ScoreOf(club) : 0);
        Context.SetScore(ByWeek(Weeks), club.Serial, club.WeekPoints);
    }

    /// <summary>Begins a new day on its first call, and schedules the steps in which all clubs follow.</summary>
    internal ClubRegister CatchUp()
    {
        if (Unlisted.Count > 0) Enter();
        if (Today != Context.Today)
        {
            // Only a server that ended soon after midnight has left something.
            while (HasMore) GoOn();
            (LastDay, Today) = (Today, Context.Today);
            Days++;
            if (LastDay != default && Seasons.WeekEnd(LastDay) is var end && end <= Today)
            {
                WeekEnd = end;
                Weeks++;
            }

            GoOn();
        }

        ScheduleRest(Steps.Delay);
        return this;
    }

    /// <summary>Clubs without points are ranked, too.</summary>
    static long ScoreOf(Club club) => club.Points + 1L;

    static string ByWeek(int week) => $"Clubs in week {week}";

    void ScheduleRest(TimeSpan time)
    {
        if (HasMore) Context.NextStep(time, static context => context.Clubs.GoOn(), "clubs");
    }

    /// <summary>Begins the day for the next clubs. Once all have their rank in the last week, its ranking is removed.</summary>
    void GoOn()
    {
        if (WeekEnd != null && !IsBehind && !Context.RemoveSomeScores(ByWeek(Weeks - 1))) WeekEnd = null;
        ScoreList all = Context.Scores(ByDay);
        for (int count = 0; count < AtOnce && IsBehind; count++) BeginDay(all[all.Count - 1].Number);
        ScheduleRest(Steps.Pause);
    }

    void Enter()
    {
        foreach (int serial in Unlisted)
        {
            Club club = Context.Get<Club>(serial);
            if (serial <= SeededClub.All.Count) SeededClub.All[serial - 1].Begin(club);
            Context.SetScore(ByDay, serial, Days);
            if (SerialOf(club.Name) == 0) ClubNames.Give(club, club.Name);
            Place(club);
        }

        Unlisted = [];
    }

    Club Get(int serial)
    {
        Club club = Context.Get<Club>(serial);
        if (Context.Scores(ByDay).ScoreOf(serial) < Days) BeginDay(club);
        return club;
    }

    void BeginDay(long serial)
    {
        if (Context.DoOrSkip(serial, () => BeginDay(Context.Get<Club>(serial)))) return;
        // Otherwise the same club would come next again. Once it can be read, the next day brings it back into the lists that clients see.
        Context.SetScore(ByDay, serial, Days);
        foreach (string list in (string[])[ByPoints, WithSeats]) Context.SetScore(list, serial, 0);
    }

    /// <summary>
    /// Closes the club's week if it is over, then lets the made-up members who come today check in, and win up to three matches each.
    /// </summary>
    void BeginDay(Club club)
    {
        Context.SetScore(ByDay, club.Serial, Days);
        if (WeekEnd != null) EndWeek(club, WeekEnd.Value);
        // If nobody played yesterday, only the made-up members checked in.
        DateTime yesterday = Today.AddDays(-1);
        int before = LastDay == yesterday ? club.CheckIns : club.Members.Count(member => Membership.ComesOn(member.Player, yesterday));
        (club.CheckInsBefore, club.CheckIns) = (before, 0);
        foreach (ClubMember member in club.Members.Where(member => Membership.ComesOn(member.Player, Today)))
        {
            club.CheckIns++;
            club.Count(member, CheckIn.Points + (Club.PointsPerWin * (int)((member.Player + Today.Day) % 4)));
        }

        Place(club);
    }

    void EndWeek(Club club, DateTime when)
    {
        if (club.WeekPoints > 0)
        {
            int better = Context.Scores(ByWeek(Weeks - 1)).CountBefore(new(club.Serial, club.WeekPoints));
            club.Note(ClubEventKind.WeekRank, 1 + better, when: when);
        }

        foreach (ClubMember member in club.Members) member.WeekPoints = 0;
    }
}

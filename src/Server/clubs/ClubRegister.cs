using Felthaven.Server.Chat;
using Felthaven.Server.Rankings;
using Felthaven.Server.World;

namespace Felthaven.Server.Clubs;

/// <summary>All clubs, and their ranking.</summary>
[KeptAs("ClubRegister")]
public sealed class ClubRegister : Kept
{
    /// <summary>Clubs that exist from the start, and those that players have founded since.</summary>
    public List<int> Serials { get; set; } = [.. SeededClub.All.Select(static club => club.Serial)];

    /// <summary>The last day for which <see cref="CatchUp"/> has done its work.</summary>
    public DateTime Today { get; set; }

    /// <summary>All clubs, the one with the most points first.</summary>
    public List<Club> Ranked() => [.. All.OrderByDescending(static club => club.Points).ThenBy(static club => club.Serial)];

    IEnumerable<Club> All => Serials.Select(serial => Find(serial)!);

    /// <summary>Null for a club that doesn't exist, or no longer does.</summary>
    public Club? Find(int serial)
    {
        if (!Serials.Contains(serial)) return null;
        Club club = Work.Get<Club>(serial);
        if (serial <= SeededClub.All.Count)
        {
            SeededClub seeded = SeededClub.All[serial - 1];
            if (club.Name == "") seeded.Begin(club);
            else seeded.Rename(club);
        }

        return club;
    }

    public Club? Find(string name) => All.FirstOrDefault(club => club.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public int RankOf(Club club) => 1 + Ranked().IndexOf(club);

    /// <summary>Makes a new club, with its leader as the only member.</summary>
    public Club Found(string name, Player leader)
    {
        Club club = Work.Get<Club>(Work.NewSerial());
        (club.Name, club.Leader) = (name, leader.Serial);
        Serials.Add(club.Serial);
        club.Add(leader);
        return club;
    }

    public void End(Club club)
    {
        Serials.Remove(club.Serial);
        Work.Remove(Work.Get<ClubChat>(club.Serial));
        Work.Remove(club);
    }

    /// <summary>On the first call of a day: closes the last week if it is over, and begins the clubs' new day.</summary>
    internal ClubRegister CatchUp()
    {
        DateTime before = Today;
        if (before == Work.Now.Date) return this;
        Today = Work.Now.Date;
        if (before != default && Seasons.WeekEnd(before) is var end && end <= Today) EndWeek(end);
        foreach (Club club in All) BeginDay(club, isNextDay: before == Today.AddDays(-1));
        return this;
    }

    void EndWeek(DateTime when)
    {
        Club[] ranked = [.. All.OrderByDescending(static club => club.WeekPoints).ThenBy(static club => club.Serial)];
        for (int place = 0; place < ranked.Length; place++)
        {
            if (ranked[place].WeekPoints > 0) ranked[place].Note(ClubEventKind.WeekRank, place + 1, when: when);
            foreach (ClubMember member in ranked[place].Members) member.WeekPoints = 0;
        }
    }

    /// <summary>Lets the made-up members who come today check in, and win up to three matches each.</summary>
    void BeginDay(Club club, bool isNextDay)
    {
        // If nobody played yesterday, only the made-up members checked in.
        int before = isNextDay ? club.CheckIns : club.Members.Count(member => Membership.ComesOn(member.Player, Today.AddDays(-1)));
        (club.CheckInsBefore, club.CheckIns) = (before, 0);
        foreach (ClubMember member in club.Members.Where(member => Membership.ComesOn(member.Player, Today)))
        {
            club.CheckIns++;
            club.Earn(member.Player, CheckIn.Points + (Club.PointsPerWin * (int)((member.Player + Today.Day) % 4)));
        }
    }
}

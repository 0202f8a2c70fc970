using Felthaven.Core.Data.Amounts;
using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Clubs;

/// <summary>A club: what it says of itself, who is in it, and what they have earned for it. Comes from <see cref="ClubRegister"/>.</summary>
[KeptAs("Club")]
public sealed class Club : Kept
{
    /// <summary>For each match that a member wins in a room.</summary>
    public const int PointsPerWin = 10;

    const int MostEvents = 50;

    public string Name { get; set; } = "";

    public string Description { get; set; } = "";

    /// <summary>From the leader to the members.</summary>
    public string Notice { get; set; } = "";

    public int Emblem { get; set; }

    /// <summary>Row of the country table.</summary>
    public int Country { get; set; }

    /// <summary>Whoever likes can join; else one needs an invitation.</summary>
    public bool IsOpen { get; set; }

    /// <summary>One of the members.</summary>
    public long Leader { get; set; }

    public List<ClubMember> Members { get; set; } = [];

    /// <summary>All that was ever earned for it, also by who has left.</summary>
    public int Points { get; set; }

    /// <summary>How many have checked in today, and the day before.</summary>
    public int CheckIns { get; set; }

    public int CheckInsBefore { get; set; }

    /// <summary>Until then all points count twice; in seconds as messages carry them.</summary>
    public long BonusEnds { get; set; }

    /// <summary>Rows of the trophy table, and how often each was won.</summary>
    public Dictionary<int, int> Trophies { get; set; } = [];

    /// <summary>The newest first.</summary>
    public List<ClubEvent> History { get; set; } = [];

    public int Serial => (int)Number;

    public int Level => LevelRow.index;

    public int Seats => LevelRow.MemberCount;

    public bool IsFull => Members.Count >= Seats;

    public int WeekPoints => Members.Sum(static member => member.WeekPoints);

    BS_CLUB LevelRow => Work.Data.Tables.Rows<BS_CLUB>().Where(row => row.NeedPoint <= Points).MaxBy(static row => row.index)!;

    public static bool IsEmblem(int emblem) => emblem is >= 1001 and <= 1009;

    public ClubMember? Find(long player) => Members.Find(member => member.Player == player);

    /// <summary>The player has to be free, and there has to be a seat.</summary>
    public void Add(Player player)
    {
        Members.Add(new ClubMember { Player = player.Serial });
        Membership membership = player.Get<Membership>();
        membership.Move(Serial);
        membership.Invitations.Remove(Serial);
        Note(ClubEventKind.Joined, text: ClubPeople.NameOf(player));
    }

    public void Leave(Player player)
    {
        Note(ClubEventKind.Left, text: ClubPeople.NameOf(player));
        Remove(player);
    }

    /// <summary>With its last member the club ends. Whoever has no account any more can't lead: the one with the most points does.</summary>
    public void Remove(Player player)
    {
        Members.RemoveAll(member => member.Player == player.Serial);
        player.Get<Membership>().Move(0);
        if (Members.Count == 0) Work.Clubs.End(this);
        else if (Leader == player.Serial) Lead(Work.PlayerOf(Members.MaxBy(static member => member.Points)!.Player));
    }

    public void Lead(Player member)
    {
        Leader = member.Serial;
        Note(ClubEventKind.NewLeader, text: ClubPeople.NameOf(member));
    }

    /// <returns>What it has brought.</returns>
    public int Earn(long player, int points)
    {
        if (BonusEnds > Work.Seconds) points *= 2;
        int level = Level;
        ClubMember member = Find(player)!;
        member.Points += points;
        member.WeekPoints += points;
        Points += points;
        if (Level > level) Note(ClubEventKind.Level, Level);
        return points;
    }

    public void WinTrophy(BS_TROPHY trophy, DateTime when)
    {
        Trophies[trophy.index] = Trophies.GetValueOrDefault(trophy.index) + 1;
        Note(ClubEventKind.Trophy, text: "@" + trophy.trophyNameLoc, when: when);
    }

    /// <param name="kind">What has happened.</param>
    /// <param name="number">A level or rank, where the kind has one.</param>
    /// <param name="text">A name, where it has one; "@" and the key of a text for what each player reads in his language.</param>
    /// <param name="when">None: now.</param>
    public void Note(ClubEventKind kind, int number = 0, string text = "", DateTime? when = null)
    {
        ClubEvent entry = new(kind, when == null ? Work.Seconds : ServerTime.SecondsOf(when.Value), number, text);
        // After quiet weeks several that ended meanwhile are noted at once, in any order.
        int place = History.FindIndex(other => other.When <= entry.When);
        History.Insert(place < 0 ? History.Count : place, entry);
        if (History.Count > MostEvents) History.RemoveAt(MostEvents);
    }
}

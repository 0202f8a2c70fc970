using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Clubs;

/// <summary>A club: what it says of itself, who is in it, and what they have earned for it. <see cref="ClubRegister"/> finds it.</summary>
[StorageName("Club")]
public sealed class Club : Entity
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

    /// <summary>Whether everybody can join; otherwise only players with an invitation can.</summary>
    public bool IsOpen { get; set; }

    /// <summary>Serial of the member who leads the club.</summary>
    public long Leader { get; set; }

    public List<ClubMember> Members { get; set; } = [];

    /// <summary>All points ever earned for the club, also by members who have left.</summary>
    public int Points { get; set; }

    /// <summary>How many members have checked in today; <see cref="CheckInsBefore"/> is for the day before.</summary>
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

    BS_CLUB LevelRow => Context.Data.Tables.Rows<BS_CLUB>().Where(row => row.NeedPoint <= Points).MaxBy(static row => row.index)!;

    public static bool IsEmblem(int emblem) => emblem is >= 1001 and <= 1009;

    public ClubMember? Find(long player) => Members.Find(member => member.Player == player);

    /// <summary>Callers make sure that the player is in no other club and, except in a command, that a seat is free.</summary>
    public void Add(Player player)
    {
        Members.Add(new ClubMember { Player = player.Serial });
        Membership membership = player.Get<Membership>();
        membership.Move(Serial);
        membership.Invitations.Remove(Serial);
        Note(ClubEventKind.Joined, text: ClubPeople.NameOf(player));
        Place();
    }

    public void Leave(Player player)
    {
        Note(ClubEventKind.Left, text: ClubPeople.NameOf(player));
        Remove(player);
    }

    /// <summary>
    /// The club ends with its last member. If the leader deletes the account, the member with the most points takes over.
    /// </summary>
    public void Remove(Player player)
    {
        Members.RemoveAll(member => member.Player == player.Serial);
        player.Get<Membership>().Move(0);
        if (Members.Count == 0)
        {
            Context.Clubs.End(this);
            return;
        }

        if (Leader == player.Serial) Lead(Context.PlayerOf(Members.MaxBy(static member => member.Points)!.Player));
        Place();
    }

    public void Lead(Player member)
    {
        Leader = member.Serial;
        Note(ClubEventKind.NewLeader, text: ClubPeople.NameOf(member));
    }

    /// <returns>The points earned, doubled during a bonus.</returns>
    public int Earn(long player, int points)
    {
        int earned = Count(Find(player)!, points);
        Place();
        return earned;
    }

    /// <summary>Like <see cref="Earn"/>, but callers have to call <see cref="Place"/> afterwards.</summary>
    internal int Count(ClubMember member, int points)
    {
        if (BonusEnds > Context.Seconds) points *= 2;
        int level = Level;
        member.Points += points;
        member.WeekPoints += points;
        Points += points;
        if (Level > level) Note(ClubEventKind.Level, Level);
        return points;
    }

    /// <inheritdoc cref="ClubRegister.Place"/>
    public void Place() => Context.Get<ClubRegister>().Place(this);

    public void WinTrophy(BS_TROPHY trophy, DateTime when)
    {
        Trophies[trophy.index] = Trophies.GetValueOrDefault(trophy.index) + 1;
        Note(ClubEventKind.Trophy, text: "@" + trophy.trophyNameLoc, when: when);
    }

    /// <param name="kind">What has happened.</param>
    /// <param name="number">A level or rank, where the kind has one.</param>
    /// <param name="text">A name, where the kind has one; "@" and the number of a text if each player reads it in their own
    /// language.</param>
    /// <param name="when">Null for now.</param>
    public void Note(ClubEventKind kind, int number = 0, string text = "", DateTime? when = null)
    {
        ClubEvent entry = new(kind, when == null ? Context.Seconds : Timestamp.Of(when.Value), number, text);
        // Weeks and seasons that ended while nobody was here are noted late and in any order, so each entry goes to its place by time.
        int place = History.FindIndex(other => other.When <= entry.When);
        History.Insert(place < 0 ? History.Count : place, entry);
        if (History.Count > MostEvents) History.RemoveAt(MostEvents);
    }
}

using Felthaven.Server.World;

namespace Felthaven.Server.Clubs;

/// <summary>A player's club, and the clubs that have invited the player. Made-up players have a membership, too.</summary>
[StorageName("Membership")]
public sealed class Membership : PlayerPart
{
    /// <summary>Serial of the club, or 0; null for a player who has never joined or left one.</summary>
    public int? Moved { get; set; }

    /// <summary>Serials of the clubs that have invited the player.</summary>
    public List<int> Invitations { get; set; } = [];

    /// <summary>The last day on which the player has checked in, in whichever club.</summary>
    public DateTime CheckedIn { get; set; }

    /// <summary>When the pauses after the player's lines in the club's chat are over, as <see cref="RateLimit"/> counts them.</summary>
    public DateTime WroteUntil { get; set; }

    /// <summary>The last club from which a leader has removed the player; 0 for none.</summary>
    public int RemovedFrom { get; set; }

    /// <summary>The day on which that was.</summary>
    public DateTime RemovedOn { get; set; }

    /// <summary>A leader has removed the player, who was away and hasn't been told yet.</summary>
    public bool WasRemoved { get; set; }

    /// <summary>Serial of the club; 0 for none.</summary>
    public int Club => Moved ?? SeededClub.Of(Number).FirstOrDefault(club => Context.Clubs.Find(club)?.Find(Number) != null);

    public bool HasCheckedIn => CheckedIn == Context.Today || ComesOn(Number, Context.Today);

    /// <summary>Whether a made-up player is here on this day. That follows from the serial, so nothing has to be kept.</summary>
    public static bool ComesOn(long player, DateTime day) => Bot.Find(player) != null && (player + day.DayOfYear) % 3 != 0;

    public void Move(int club) => Moved = club;

    /// <summary>An open club takes everybody, except players whom its leader has removed on the same day.</summary>
    public bool MayJoin(Club club) =>
        Invitations.Contains(club.Serial) || (club.IsOpen && (RemovedFrom, RemovedOn) != (club.Serial, Context.Today));

    /// <summary>Called at the login: tells the player if a leader has removed them meanwhile.</summary>
    public static void SendRemoval(Player player)
    {
        Membership membership = player.Get<Membership>();
        if (membership.WasRemoved) player.Send(new rs_leave_guild());
        membership.WasRemoved = false;
    }
}

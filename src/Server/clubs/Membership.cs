using Felthaven.Server.World;

namespace Felthaven.Server.Clubs;

/// <summary>A player's side of it: his club, and those that would like to have him. Made-up players have one, too.</summary>
[KeptAs("Membership")]
public sealed class Membership : PlayerPart
{
    /// <summary>Serial of the club since he has changed it once.</summary>
    public int? Moved { get; set; }

    /// <summary>Clubs that have invited him.</summary>
    public List<int> Invitations { get; set; } = [];

    /// <summary>The last day on which he has checked in, in whatever club.</summary>
    public DateTime CheckedIn { get; set; }

    /// <summary>A leader has sent him away while he wasn't here, and he hasn't heard it yet.</summary>
    public bool WasRemoved { get; set; }

    /// <summary>0 for none.</summary>
    public int Club => Moved ?? SeededClub.Of(Number);

    public bool HasCheckedIn => CheckedIn == Work.Now.Date || ComesOn(Number, Work.Now.Date);

    /// <summary>Made-up players come by on most days, and nobody needs to remember on which.</summary>
    public static bool ComesOn(long player, DateTime day) => Bot.Find(player) != null && (player + day.DayOfYear) % 3 != 0;

    public void Move(int club) => Moved = club;

    /// <summary>He has signed in.</summary>
    public static void TellRemoval(Player player)
    {
        Membership membership = player.Get<Membership>();
        if (membership.WasRemoved) player.Tell(new rs_leave_guild());
        membership.WasRemoved = false;
    }
}

using Felthaven.Server.Money;

namespace Felthaven.Server.Clubs;

/// <summary>Each member can check in once a day, which earns points for the club and gold for the member.</summary>
static class CheckIn
{
    /// <summary>What a check-in earns for the club.</summary>
    public const int Points = 10;

    const int Gold = 100;
    const int Done = 0, DoneAlready = 1, NoClub = 2;

    [Answers]
    public static void Ask(RequestContext context, rq_donate_guild _)
    {
        Player player = context.Player;
        if (player.Club is not { } club) throw new RefusedException(new rs_donate_guild { result = NoClub });
        // A second check-in on the same day earns nothing, not even in another club.
        if (player.Get<Membership>().HasCheckedIn) throw new RefusedException(new rs_donate_guild { result = DoneAlready });
        player.Get<Membership>().CheckedIn = context.Today;
        player.Purse.Gold += Gold;
        club.CheckIns++;
        context.Answer(new rs_donate_guild { result = Done, gainGuildPoint = club.Earn(player.Serial, Points), gainGold = Gold });
    }
}

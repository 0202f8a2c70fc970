using Felthaven.Server.Money;

namespace Felthaven.Server.Clubs;

/// <summary>Members look in once a day, which is worth something to the club and to themselves.</summary>
static class CheckIn
{
    /// <summary>For the club.</summary>
    public const int Points = 10;

    const int Gold = 100;
    const int Done = 0, DoneAlready = 1, NoClub = 2;

    [Answers]
    public static void Ask(Work work, rq_donate_guild _)
    {
        Player player = work.Player;
        if (player.Club is not { } club) throw new Refused(new rs_donate_guild { result = NoClub });
        // Another club on the same day brings nothing more.
        if (player.Get<Membership>().HasCheckedIn) throw new Refused(new rs_donate_guild { result = DoneAlready });
        player.Get<Membership>().CheckedIn = work.Now.Date;
        player.Purse.Gold += Gold;
        club.CheckIns++;
        work.Answer(new rs_donate_guild { result = Done, gainGuildPoint = club.Earn(player.Serial, Points), gainGold = Gold });
    }
}

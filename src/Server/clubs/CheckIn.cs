using Felthaven.Server.Money;

namespace Felthaven.Server.Clubs;

/// <summary>Members look in once a day, which is worth something to the club and to themselves.</summary>
static class CheckIn
{
    const int Points = 10, Gold = 1000;
    const int Done = 0, DoneAlready = 1, NoClub = 2;

    [Answers]
    public static void Ask(Work work, rq_donate_guild _)
    {
        Player player = work.Player;
        if (player.Club is not { } club) throw new Refused(new rs_donate_guild { result = NoClub });
        // Another club on the same day brings nothing more.
        if (player.Get<Membership>().HasCheckedIn) throw new Refused(new rs_donate_guild { result = DoneAlready });
        player.Purse.Gold += Gold;
        work.Answer(new rs_donate_guild { result = Done, gainGuildPoint = Count(player, club), gainGold = Gold });
    }

    /// <returns>The club's points.</returns>
    public static int Count(Player player, Club club)
    {
        player.Get<Membership>().CheckedIn = player.Work.Now.Date;
        club.CheckIns++;
        return club.Earn(player.Serial, Points);
    }
}

using Felthaven.Server.Characters;
using Felthaven.Server.Clubs;
using Felthaven.Server.Cues;
using Felthaven.Server.Friends;
using Felthaven.Server.Gifts;
using Felthaven.Server.Mail;
using Felthaven.Server.Notices;
using Felthaven.Server.Profile;
using Felthaven.Server.Rankings;
using Felthaven.Server.Shop;

namespace Felthaven.Server.Accounts;

/// <summary>
/// What a game hears unasked after its login, in this order. It opens the lobby when it has everything, and starts to ask for prizes at the
/// last of it.
/// </summary>
static class FirstData
{
    public static void Tell(Work work, Player player)
    {
        Features.Tell(work);
        OwnClub.Tell(work, player);
        player.Characters.BeginTeam();
        player.Characters.TellTeam();
        player.CuePieces.TellAll();
        player.Characters.TellUse();
        player.Get<GuidePages>().TellAll();
        OwnClub.TellStatus(player);
        Seasons.Tell(player);
        player.Get<TimedGifts>().TellAll();
        if (work.Get<TestStore>().IsOpen) SpecialOffers.TellDeals(player);
        GiftBoxes.Remind(player);
        player.Get<Mailbox>().Welcome();
        player.Get<FriendBook>().Welcome();
        // Nothing else is advertised, but the game waits for it.
        work.Answer(new rs_cross_promotion());
        Events.Tell(player);
        Membership.TellRemoval(player);
        Attendance.Tell(player);
    }
}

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
/// What a client gets unasked after its login. It opens the lobby once it has everything, and asks for prizes at the last message.
/// </summary>
static class FirstData
{
    public static void Tell(RequestContext context, Player player)
    {
        Features.Tell(context);
        OwnClub.Tell(context, player);
        player.Characters.BeginTeam();
        player.Characters.TellTeam();
        player.CuePieces.TellAll();
        player.Characters.TellUse();
        player.Get<GuidePages>().TellAll();
        OwnClub.TellStatus(player);
        Seasons.Tell(player);
        player.Get<TimedGifts>().TellAll();
        if (context.Get<TestStore>().IsOpen) SpecialOffers.TellDeals(player);
        GiftBoxes.Remind(player);
        player.Get<Mailbox>().Welcome();
        player.Get<FriendBook>().Welcome();
        // There is nothing to advertise, but the client waits for this message.
        context.Answer(new rs_cross_promotion());
        Events.Tell(player);
        Membership.TellRemoval(player);
        Attendance.Tell(player);
    }
}

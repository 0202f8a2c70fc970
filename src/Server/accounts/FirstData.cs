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
    public static void Send(RequestContext context, Player player)
    {
        Features.Send(context);
        OwnClub.Send(context, player);
        player.Characters.BeginTeam();
        player.Characters.SendTeam();
        player.CuePieces.SendAll();
        player.Characters.SendUse();
        player.Get<GuidePages>().SendAll();
        OwnClub.SendStatus(player);
        Seasons.SendEnds(player);
        player.Get<TimedGifts>().SendAll();
        if (context.Get<TestStore>().IsOpen) SpecialOffers.SendDeals(player);
        GiftBoxes.Remind(player);
        player.Get<Mailbox>().Welcome();
        player.Get<FriendBook>().Welcome();
        // There is nothing to advertise, but the client waits for this message.
        context.Answer(new rs_cross_promotion());
        Events.Send(player);
        Membership.SendRemoval(player);
        Attendance.Send(player);
    }
}

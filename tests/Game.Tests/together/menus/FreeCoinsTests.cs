/*
 * Collects a league's free coins and follows the gold label while the pop-up with the coins is
 * open and after it has gone. Shown reads the amount on the label, which may lag behind the
 * account's balance, and the tests turn on that difference. They also check that a refused request
 * frees the label, and that a press right after the pop-up doesn't reach the lobby below.
 */
using Felthaven.Game.Rewards.Coins;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>The free coins of a league: they fly to the player's gold, and can be had again after some hours.</summary>
public sealed class FreeCoinsTests : TogetherTest
{
    [Fact]
    public void The_gold_label_waits_for_flying_coins_but_not_after_a_refusal()
    {
        Client anna = EnterLobby("Anna");
        // The expected sum comes from the table's first row, so a changed reward doesn't break the
        // test.
        long gold = anna.Ask(Shown), more = gold + anna.Ask(static () => TableUtil.Find<BS_LEAGUE_VIP>(1)!.vipFreecoin);
        anna.Do(static () => ReferenceManager.ShowFreeMoneyPopup());
        Run(1);
        anna.Do(static () => Seat.Press(Say.Collect));
        Until("they are counted", () => anna.Ask(static () => UIControllerManager.Find<EarnMoneyPopupController>() is { IsActive: true }));
        // The coins are still flying, so the label must show the old amount.
        Assert.Equal(gold, anna.Ask(Shown));
        Until("the label has them", () => anna.Ask(Shown) == more);

        // The coins were collected a moment ago, so this request is refused. The label is held by
        // hand first, and the refusal has to end that hold, or the label would stand still from
        // then on.
        anna.Do(static () =>
        {
            GlobalProfileInfo.Instant.HoldMoneyUpdate();
            NetworkSession.Instant.On_rq_time_event(0);
        });
        Until("nothing is held any more", () => !anna.Ask(static () => GlobalProfileInfo.Instant.IsBusy), seconds: 1);
        Assert.Equal(more, anna.Ask(Shown));
    }

    [Fact]
    public void The_gold_label_counts_up_for_a_player_who_closes_the_coins_at_once()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowFreeMoneyPopup());
        Run(1);
        anna.Do(static () => Seat.Press(Say.Collect));
        Until("the coins are there", () =>
            anna.Ask(static () => UIControllerManager.Find<EarnMoneyPopupController>() is { IsActive: true }));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        // Compared with the account's own balance, which the label has to reach although the
        // flight was cut short.
        Until("the label has them", () => anna.Ask(Shown) == anna.Ask(static () => NetData.Instant.AccountProfile.money.Coin), seconds: 2);
    }

    /// <summary>The hand may be on its way to the button already, and would hit what lies below.</summary>
    [Fact]
    public void A_press_just_after_the_coins_have_gone_by_themselves_does_nothing()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowFreeMoneyPopup());
        Run(1);
        anna.Do(static () => Seat.Press(Say.Collect));
        Until("the coins are there", () =>
            anna.Ask(static () => UIControllerManager.Find<EarnMoneyPopupController>() is { IsActive: true }));
        Until("they are gone", () => anna.Ask(static () => Seat.Hand.Find("Shop") != null), seconds: 5);
        // A press 0.3 seconds after the coins have gone must do nothing, and the same press half a
        // second later must open the shop, so the pause ends between the two.
        Run(0.3);
        anna.Do(static () => Seat.Hand.Press("Shop"));
        Run(0.5);
        Assert.False(anna.Ask(static () => BackButtonManager.Instant.IsAnythingOpen));
        anna.Do(static () => Seat.Hand.Press("Shop"));
        Until("the shop opens", () => anna.Ask(static () => BackButtonManager.Instant.IsAnythingOpen), seconds: 2);
    }

    static long Shown() => GlobalProfileInfo.Instant.Shown(ServerMoneyType.Gold);
}

/*
 * Follows the notice about new cues from its check to the shop, by opening a place, showing the
 * pop-up and pressing its shop button as a player would.
 */
namespace Felthaven.Game.Tests.News;

public sealed class CueNoticeTests : GameTest
{
    [Fact]
    public void New_cues_are_announced_once_and_lead_to_the_shop()
    {
        OpenPlace("home");
        using Hand hand = new();
        hand.Run(1.5);
        PrefsX.SetBool("LEVEL_UP_POPUP_SHOW", true);
        Assert.True(NoticeNewCuePopupModel.CheckNoticeNewCue());
        ReferenceManager.ShowNoticeNewCuePopup();
        hand.Run(1);
        hand.Press("ToShop");
        Assert.Equal("ShopMenuController", BackButtonManager.Instant.PreviousMenu?.GetType().Name);
        // One showing is enough to make the check false for this account.
        Assert.False(NoticeNewCuePopupModel.CheckNoticeNewCue());
        // Another account on this machine hasn't seen them.
        NetData.Instant.AccountProfile.account.serialID++;
        Assert.True(NoticeNewCuePopupModel.CheckNoticeNewCue());
        // At level 1 the list of new cues is empty, even for an account that has seen none.
        NetData.Instant.AccountProfile.account.lv = 1;
        Assert.Empty(NoticeNewCuePopupModel.GetNewCueListData());
    }

    [Fact]
    public void A_player_who_could_play_again_is_asked_before_the_shop_opens()
    {
        OpenPlace("matching-result");
        using Hand hand = new();
        // The pop-up must wait for this button, because the question is asked of a player who can
        // play again.
        hand.Until("he can play again", () => hand.Find("Again") != null, 5);
        ReferenceManager.ShowNoticeNewCuePopup();
        hand.Run(1);
        hand.Press("ToShop");
        hand.Run(0.5);
        Assert.True(hand.Sees(Say.YourOpponentWontWait));
        // The match's menu is still active, so the press has led to the question and not yet to
        // the shop.
        Assert.NotEmpty(BackButtonManager.Instant.ActiveMatchingMenus);
    }
}

/*
 * Checks two questions that are asked before a purchase: whether the player can pay, and whether a
 * cue is already owned. The first test fills the wallet and records in a list which shop is opened
 * on a refusal; the second puts a cue on trial and a permanent one into CueModel.
 */
using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Core.Data.Records.BS_DATA.ESHOP_PAYMENT_TYPE;

namespace Felthaven.Game.Tests.Shop;

public sealed class BuyingTests : GameTest
{
    const int Trial = 1202, Kept = 1203;

    readonly List<string> opened = [];

    [Theory]
    [InlineData(GOLD, 500, false, "")]
    [InlineData(GOLD, 501, true, "gold")]
    [InlineData(GEM, 41, true, "diamonds")]
    [InlineData(CRYSTAL, 31, true, "")]
    [InlineData(PVPCOIN, 21, true, "")]
    [InlineData(REALMONEY, 99999, false, "")]
    public void A_player_without_enough_gold_or_diamonds_is_led_to_their_shop(
        ESHOP_PAYMENT_TYPE kind, float cost, bool isRefused, string shop)
    {
        ProfileMoney money = NetData.Instant.AccountProfile.money;
        (money.Coin, money.Cash, money.Crystal, money.PVPCoin) = (500, 40, 30, 20);
        ReferenceManager.OpenCoinShopPopup += OpenGold;
        ReferenceManager.OpenCashShopPopup += OpenDiamonds;
        // The wallet is one unit short in the refused cases, while 500 gold pays for a cost of
        // 500. Crystals and PvP coins are refused without opening a shop, and real money isn't
        // checked against the wallet.
        bool refused = Buying.IsNotEnoughMoney(
            new ShopProductsData { data = new BS_SHOPTABLE { shop_PaymentType = kind, shop_PaymentCost = cost } });
        // The handlers belong to this test, but the events are static and would go on calling them
        // in later tests.
        ReferenceManager.OpenCoinShopPopup -= OpenGold;
        ReferenceManager.OpenCashShopPopup -= OpenDiamonds;
        Assert.Equal((isRefused, shop), (refused, string.Concat(opened)));
    }

    [Theory]
    [InlineData(Kept, 100, true)]
    [InlineData(Kept, 0, false)]
    [InlineData(Trial, 100, false)]
    [InlineData(Trial, 0, true)]
    public void A_cue_on_trial_may_still_be_bought(int cue, float cost, bool isOwned)
    {
        CueModel.MyCueData[1] = new CueData { Index = Trial, Grade = 1, CurrLvl = 1, Permanent = false };
        CueModel.MyCueData[2] = new CueData { Index = Kept, Grade = 1, CurrLvl = 1 };
        // With a cost, only the permanent cue counts as owned, so the one on trial stays on sale.
        // At a cost of 0 the answers are reversed.
        Assert.Equal(isOwned, Buying.IsUserCueOwned(new BS_SHOPTABLE { shop_ItemIndex = cue, shop_PaymentCost = cost }, get: true));
    }

    void OpenGold() => opened.Add("gold");

    void OpenDiamonds() => opened.Add("diamonds");
}

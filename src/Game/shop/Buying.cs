using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop;

/// <summary>Checks whether the player can buy something. Where gold or diamonds are missing, their shop opens.</summary>
public static class Buying
{
    static Profile Player => NetData.Instant.AccountProfile;

    public static bool IsNotEnoughMoney(ShopProductsData product) => IsNotEnoughMoney(product.data, product.CurrentSaleCost);

    /// <param name="offer">Says what kind of money it costs.</param>
    /// <param name="paymentCost">Price to pay; in a sale it differs from the offer's own.</param>
    public static bool IsNotEnoughMoney(BS_SHOPTABLE offer, float paymentCost)
    {
        ProfileMoney money = Player.money;
        (long owned, string sentence, Action? openShop) = offer.shop_PaymentType switch
        {
            ESHOP_PAYMENT_TYPE.GEM => (money.Cash, Say.YouDontHaveEnoughDiamonds, ReferenceManager.ShowCashShopPopup),
            ESHOP_PAYMENT_TYPE.GOLD => (money.Coin, Say.GoldIsShort, ReferenceManager.ShowCoinShopPopup),
            ESHOP_PAYMENT_TYPE.PVPCOIN => (money.PVPCoin, Say.YouDontHaveEnoughWinCoins, null),
            ESHOP_PAYMENT_TYPE.CRYSTAL => (money.Crystal, Say.YouDontHaveEnoughCrystals, null),
            _ => (long.MaxValue, "", (Action?)null),
        };
        if (paymentCost <= owned) return false;
        Toast(sentence);
        openShop?.Invoke();
        return true;
    }

    /// <summary>For an offer to buy the cue only permanent cues count, for an offer to try it only those on loan.</summary>
    /// <param name="get">Whether to show the player a message if so.</param>
    public static bool IsUserCueOwned(BS_SHOPTABLE offer, bool get)
    {
        bool isToKeep = offer.shop_PaymentCost > 0f;
        bool isOwned = CueModel.MyCueData.Values.Any(cue => cue.Permanent == isToKeep && cue.Index == offer.shop_CueIndex);
        if (isOwned && get) Toast(Say.YouOwnThisCueAlready);
        return isOwned;
    }

    /// <param name="get">Whether to show the player a message if so.</param>
    public static bool IsUserLevelGetCueLimited(BS_SHOPTABLE offer, bool get)
    {
        bool isLimited = Player.account.lv < offer.shop_Condition_Lv;
        if (isLimited && get) Toast(Say.YourLevelIsTooLowForThisCue);
        return isLimited;
    }

    static void Toast(string key) => PopupManager.Instant.AddToastMsg(null, Texts.Get(key));
}

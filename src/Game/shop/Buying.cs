using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Shop;

/// <summary>What keeps a player from buying something. He is told so, and led to where there is more money.</summary>
public static class Buying
{
    static Profile Player => NetData.Instant.AccountProfile;

    public static bool IsNotEnoughMoney(ShopProductsData product) => IsNotEnoughMoney(product.data, product.CurrentSaleCost);

    /// <param name="offer">Tells the kind of money.</param>
    /// <param name="paymentCost">Differs from the offer's own where several are bought, or in a sale.</param>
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
        Tell(sentence);
        openShop?.Invoke();
        return true;
    }

    /// <summary>A cue to keep is bought once; one to try is only given to players who aren't trying it yet.</summary>
    /// <param name="get">He wants to have it now, and is told.</param>
    public static bool IsUserCueOwned(BS_SHOPTABLE offer, bool get)
    {
        bool isToKeep = offer.shop_PaymentCost > 0f;
        bool isOwned = CueModel.MyCueData.Values.Any(cue => cue.Permanent == isToKeep && cue.Index == offer.shop_CueIndex);
        if (isOwned && get) Tell(Say.YouOwnThisCueAlready);
        return isOwned;
    }

    /// <param name="get">He wants to have it now, and is told.</param>
    public static bool IsUserLevelGetCueLimited(BS_SHOPTABLE offer, bool get)
    {
        bool isLimited = Player.account.lv < offer.shop_Condition_Lv;
        if (isLimited && get) Tell(Say.YourLevelIsTooLowForThisCue);
        return isLimited;
    }

    static void Tell(string key) => PopupManager.Instant.AddToastMsg(null, Texts.Get(key));
}

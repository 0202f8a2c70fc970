using System.Globalization;

namespace Felthaven.Game.Rewards.Daily;

/// <summary>Lets the player pay diamonds for a missed login reward of this month.</summary>
static class MissedDay
{
    const int ProductRow = 110001;

    public static BS_SHOPTABLE? Product => TableUtil.Find<BS_SHOPTABLE>(ProductRow);

    /// <param name="received">Days whose reward the player has taken.</param>
    public static int Count(int received) => Math.Max(0, Clock.Wall.Day - received);

    /// <param name="received">Days whose reward the player has taken.</param>
    /// <param name="asker">Call of the menu that waits for the answer.</param>
    public static void OfferMakeUp(int received, IRequestSender asker)
    {
        if (NetData.Instant.LoginBonusData.Verify) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.PleaseCollectTodaysRewardFirst));
        else if (Count(received) == 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YouHaventMissedADay));
        else if (Product is { } product && !Buying.IsNotEnoughMoney(product, product.shop_PaymentCost)) Ask(product, asker);
    }

    static void Ask(BS_SHOPTABLE product, IRequestSender asker) => PopupManager.Instant.AddMsgBoxOkCancel(
        asker.On_rq_additional_attendance, null,
        Say.CollectOneMoreDay(product.shop_PaymentCost.ToString(CultureInfo.InvariantCulture)), Texts.Get(Say.OkToPrice), Wording.CANCEL);
}

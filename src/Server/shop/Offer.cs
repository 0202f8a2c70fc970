using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Shop;

/// <summary>How one player can buy something right now.</summary>
/// <param name="Row">What is sold.</param>
/// <param name="Serial">Changes with each purchase, so that pressing twice buys once.</param>
/// <param name="Left">How often it can still be bought.</param>
/// <param name="Renewal">Seconds until it can be bought as often as at first, or a sale is over.</param>
/// <param name="Period">Seconds until it is ready, or that a cue on trial stays.</param>
/// <param name="Discount">Percent.</param>
public sealed record Offer(BS_SHOPTABLE Row, long Serial, int Left, long Renewal, long Period, int Discount)
{
    const int CheaperWhileLeft = 3;

    /// <summary>Some things get dearer once the day's purchases are used up, the others are sold out then.</summary>
    public bool IsNeverSoldOut => Row.DailyBuyType == CheaperWhileLeft;

    public long Price => (long)(IsNeverSoldOut && Left > 0 ? Row.shop_DailyBuyCost : Row.shop_PaymentCost) * (100 - Discount) / 100;
}

using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Shop;

/// <summary>How one player can buy something right now.</summary>
/// <param name="Row">What is sold.</param>
/// <param name="Bought">How often the player has bought it at all.</param>
/// <param name="Left">How often it can still be bought.</param>
/// <param name="Most">How often at first; 0 for whatever has no limit a day.</param>
/// <param name="Renewal">Seconds until it can be bought as often as at first, or a sale is over.</param>
/// <param name="Period">Seconds until it is ready, or that a cue on trial stays.</param>
/// <param name="Discount">Percent.</param>
public sealed record Offer(BS_SHOPTABLE Row, int Bought, int Left, int Most, long Renewal, long Period, int Discount)
{
    const int CheaperWhileLeft = 3;
    const long SerialsPerRow = 1_000_000, PricesPerSerial = 200;

    /// <summary>Changes with each purchase, so that pressing twice buys once, and with the price, so that nobody pays another one than he has read.</summary>
    public long Serial => (((Row.index * SerialsPerRow) + Bought) * PricesPerSerial) + (2 * Discount) + (IsCheaper ? 1 : 0);

    /// <summary>Some things get dearer once the day's purchases are used up, the others are sold out then.</summary>
    public bool IsNeverSoldOut => Row.DailyBuyType == CheaperWhileLeft;

    public long Price => (long)(IsCheaper ? Row.shop_DailyBuyCost : Row.shop_PaymentCost) * (100 - Discount) / 100;

    bool IsCheaper => IsNeverSoldOut && Left > 0;
}

using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Shop;

/// <summary>How one player can buy something right now.</summary>
/// <param name="Row">What is sold.</param>
/// <param name="Version">Changes with each purchase; for the renewal of the daily goods, also at midnight.</param>
/// <param name="Left">How often it can still be bought.</param>
/// <param name="Most">How often it can be bought in a day; 0 without a daily limit.</param>
/// <param name="Renewal">Seconds until the daily limit starts again, or the cue of the week changes.</param>
/// <param name="Period">Seconds until it can be bought again, or for which a cue on trial stays.</param>
/// <param name="Discount">In percent.</param>
public sealed record Offer(BS_SHOPTABLE Row, int Version, int Left, int Most, long Renewal, long Period, int Discount)
{
    const int CheaperWhileLeft = 3;
    const long SerialsPerRow = 1_000_000, PricesPerSerial = 200;

    /// <summary>
    /// Changes with each purchase, so that pressing twice buys once, and with the price, so that nobody pays more than the shop has shown.
    /// </summary>
    public long Serial => (((Row.index * SerialsPerRow) + Version) * PricesPerSerial) + (2 * Discount) + (IsCheaper ? 1 : 0);

    /// <summary>Some goods only get dearer once the daily limit is reached; all others are sold out then.</summary>
    public bool IsNeverSoldOut => Row.DailyBuyType == CheaperWhileLeft;

    public long Price => (long)(IsCheaper ? Row.shop_DailyBuyCost : Row.shop_PaymentCost) * (100 - Discount) / 100;

    bool IsCheaper => IsNeverSoldOut && Left > 0;
}

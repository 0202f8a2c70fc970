using System.Globalization;

namespace Felthaven.Game.Ui.Amounts;

/// <summary>Money and other amounts as menus show them, the same in every country.</summary>
public static class AmountText
{
    const long Million = 1_000_000, Billion = 1_000 * Million;

    /// <summary>1 234 567, or 1.2M if it is to be short. Amounts below a million are always written out.</summary>
    public static string ConvertNumberText(long amount, bool isConvert = true) => isConvert ? Short(amount) : Grouped(amount);

    /// <summary>How many there are of something: x3, x12 000</summary>
    public static string Times(long amount) => "x" + Grouped(amount);

    /// <summary>A price in real money that the store has no text for: $4.99</summary>
    public static string DollarPrice(float hundredths) => "$" + (hundredths / 100).ToString("G7", CultureInfo.InvariantCulture);

    static string Short(long amount) => amount switch
    {
        >= Billion => Tenths(amount, Billion) + "B",
        >= Million => Tenths(amount, Million) + "M",
        _ => Grouped(amount),
    };

    /// <summary>Rounds down, so that players never read that they have more than they do.</summary>
    static string Tenths(long amount, long unit) => (amount / (unit / 10) / 10m).ToString("0.#", CultureInfo.InvariantCulture);

    static string Grouped(long amount) => amount.ToString("n0", CultureInfo.InvariantCulture).Replace(',', ' ');
}

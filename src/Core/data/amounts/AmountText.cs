using System.Globalization;

namespace Felthaven.Core.Data.Amounts;

/// <summary>Money and other amounts as menus show them, the same in every country.</summary>
public static class AmountText
{
    static readonly (long From, long Unit, string Suffix)[] steps =
    [
        (1_000_000_000, 1_000_000_000, "B"),
        (1_000_000, 1_000_000, "M"),
        (100_000, 1_000, "K"),
    ];

    /// <summary>99 999, 150K, 1.50M, 2B; or in full.</summary>
    public static string ConvertNumberText(long amount, bool isConvert = true) => Shorten(amount, isConvert ? steps : []);

    /// <summary>The same without K.</summary>
    public static string ConvertNumberText_fromM(long amount) => Shorten(amount, steps.AsSpan(..2));

    /// <summary>How many there are of something: x3, x12 000</summary>
    public static string Times(long amount) => "x" + Grouped(amount);

    /// <summary>1,234</summary>
    public static string PriceNumberFormat(float price) => price.ToString("n0", CultureInfo.InvariantCulture);

    /// <summary>A price in real money that the store has no text for: $4.99</summary>
    public static string DollarPrice(float hundredths) => "$" + (hundredths / 100).ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>1,000,000.25 of the digits 1000000.25</summary>
    public static string Add2Comma(string number)
    {
        var parts = number.Replace("-", "").Split('.');
        var whole = parts[0];
        for (var place = whole.Length - 3; place > 0; place -= 3)
            whole = whole.Insert(place, ",");
        return (number.Contains('-') ? "-" : "") + whole + (parts.Length > 1 ? "." + parts[1] : "");
    }

    static string Shorten(long amount, ReadOnlySpan<(long From, long Unit, string Suffix)> steps)
    {
        foreach (var (from, unit, suffix) in steps)
        {
            if (amount < from)
                continue;
            // Single precision loses the crumbs of large amounts, which then show as round ones.
            var exact = (float)amount / unit;
            var whole = amount / unit;
            return (exact - whole > 0 ? exact.ToString("#.#0", CultureInfo.InvariantCulture) : Grouped(whole)) + suffix;
        }
        return Grouped(amount);
    }

    static string Grouped(long amount) => amount.ToString("n0", CultureInfo.InvariantCulture).Replace(',', ' ');
}

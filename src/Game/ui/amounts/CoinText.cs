/*
 * Writes amounts of gold in the current language, whose units it looks up at each call.
 * GetCoinText writes the whole amount, while MoneyLimitParse shortens large Korean ones.
 * ReverseMoneyLimitParse can read the short form back only while the language is unchanged.
 */
using System.Globalization;

namespace Felthaven.Game.Ui.Amounts;

/// <summary>Amounts of gold. Korean counts in steps of ten thousand and has units of its own.</summary>
public static class CoinText
{
    static readonly string[] units = ["22020041", "22020073", "22020074", "22020075"];
    /// <summary>
    /// Each entry tells how many of the unit at the same index make one of the next: 1234567 splits
    /// into 4567, 23 and 1.
    /// </summary>
    static readonly int[] divisors = [10_000, 100, 100, 10_000];

    static bool IsKorean => Texts.Language == "Korean";

    static string TenThousand => Texts.Get("30000001");

    static string Thousand => Texts.Get("30000000");

    public static string GetCoinText(long coins)
    {
        if (!IsKorean)
            return coins.ToString(CultureInfo.InvariantCulture) + Texts.Get("62004027");
        var text = "";
        for (var step = 0; step < units.Length; step++)
        {
            var rest = coins % divisors[step];
            // A lowest rest of 0 loses its digit but keeps its unit.
            text = (step == 0 && rest == 0 ? "" : rest.ToString(CultureInfo.InvariantCulture)) + Texts.Get(units[step]) + text;
            coins /= divisors[step];
            if (coins == 0)
                break;
        }
        return text;
    }

    /// <summary>In Korean, amounts from 100 000 on are shortened. All others are plain digits.</summary>
    public static string MoneyLimitParse(long amount)
    {
        var digits = amount.ToString(CultureInfo.InvariantCulture);
        // As a long, long.MinValue would make Math.Abs throw.
        if (!IsKorean || Math.Abs((float)amount) < 100_000)
            return digits;
        // For 123456 this is 3: the text keeps 12 and 3, and drops 456.
        var thousands = digits[^4];
        return digits[..^4] + TenThousand + (thousands == '0' ? "" : thousands + Thousand);
    }

    /// <summary>Turns a text from <see cref="MoneyLimitParse"/> back into plain digits.</summary>
    public static string ReverseMoneyLimitParse(string text)
    {
        if (!IsKorean || !text.Contains(TenThousand, StringComparison.Ordinal))
            return text;
        var parts = text.Split(TenThousand);
        var thousands = parts[1].Replace(Thousand, "");
        // 12 and 3 become 123000, so dropped digits return as zeros.
        var amount = (Parse(parts[0]) * 10_000) + (thousands == "" ? 0 : Parse(thousands) * 1000);
        return amount.ToString(CultureInfo.InvariantCulture);
    }

    static long Parse(string digits) => long.Parse(digits, CultureInfo.InvariantCulture);
}

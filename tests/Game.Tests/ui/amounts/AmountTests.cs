/*
 * Checks how amounts, prices and time spans are written. The amounts are formatted under a culture
 * with unusual separators, to prove that the player's system settings have no influence. Times are
 * compared through text keys, since no language is loaded.
 */
using System.Globalization;

namespace Felthaven.Game.Tests.Ui.Amounts;

public sealed class AmountTests : GameTest
{
    [Theory]
    [InlineData(99_999, "99 999")]
    [InlineData(999_999, "999 999")]
    [InlineData(1_000_000, "1M")]
    [InlineData(2_560_000, "2.5M")]
    [InlineData(999_999_999, "999.9M")]
    [InlineData(1_250_000_000, "1.2B")]
    [InlineData(-1_234_567, "-1 234 567")]
    public void Amounts_look_the_same_everywhere(long amount, string text)
    {
        var culture = CultureInfo.CurrentCulture;
        // With these separators, any formatting that used the current culture would show a comma
        // for the decimal point or dots between the groups.
        CultureInfo.CurrentCulture = new("") { NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = "." } };
        try
        {
            Assert.Equal(text, AmountText.ConvertNumberText(amount));
            // Without conversion even 1 500 000 is written out, though amounts from a million up
            // are otherwise cut, not rounded: 2 560 000 gives 2.5M.
            Assert.Equal(("1 500 000", "x12 000"), (AmountText.ConvertNumberText(1_500_000, isConvert: false), AmountText.Times(12_000)));
            // Prices come in cents, and whole dollars lose their decimals.
            Assert.Equal(("$4.99", "$10"), (AmountText.DollarPrice(499), AmountText.DollarPrice(1000)));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    /// <summary>
    /// No texts are loaded for these times, so they contain the texts' keys, which Plain turns into [d], [h], [m] and [s].
    /// </summary>
    [Theory]
    [InlineData(-5, "0[s]", "0[s]")]
    [InlineData(59, "59[s]", "59[s]")]
    [InlineData(7_200, "2[h] 0[m]", "2[h]")]
    [InlineData(90_061, "1[d] 1[h]", "1[d] 1[h]")]
    [InlineData(259_200, "3[d] 0[h]", "3[d]")]
    public void Times_have_two_units(long seconds, string left, string length) =>
        Assert.Equal((left, length), (Plain(RemainingTime.ParseRemainingTime(seconds)), Plain(RemainingTime.Length(seconds))));

    /// <summary>
    /// The samples lie at the edges of the units: 86 399 seconds still count as hours, 86 400 as a
    /// day.
    /// </summary>
    [Theory]
    [InlineData(59, "70230052")]
    [InlineData(3_599, "22010090")]
    [InlineData(86_399, "22010089")]
    [InlineData(86_400, "70230053")]
    [InlineData(172_800, "70230054")]
    public void Past_times_have_one_unit(long seconds, string text) => Assert.Equal(text, RemainingTime.Past(seconds));

    /// <summary>
    /// A number stands directly before its key: 7 200 seconds give "222000186 022000187", which
    /// becomes "2[h] 0[m]".
    /// </summary>
    static string Plain(string time) =>
        time.Replace("22000185", "[d]").Replace("22000186", "[h]").Replace("22000187", "[m]").Replace("10100034", "[s]");
}

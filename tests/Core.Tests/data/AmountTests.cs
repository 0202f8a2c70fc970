/*
 * Fixes how amounts, prices and remaining times are written, by comparing them with literal texts.
 */
using System.Globalization;
using Felthaven.Core.Data.Amounts;

namespace Felthaven.Core.Tests.Data;

public class AmountTests
{
    /// <summary>
    /// Units begin at 100 000. Rounding doesn't lift an amount into the next one: 999 999 is
    /// 999.999K and becomes 1000.00K. Negative amounts keep all their digits.
    /// </summary>
    [Theory]
    [InlineData(99_999, "99 999")]
    [InlineData(100_000, "100K")]
    [InlineData(150_500, "150.50K")]
    [InlineData(999_999, "1000.00K")]
    [InlineData(1_500_000, "1.50M")]
    [InlineData(1_000_000_001, "1B")]
    [InlineData(-1_234_567, "-1 234 567")]
    public void Amounts_look_the_same_everywhere(long amount, string text)
    {
        var culture = CultureInfo.CurrentCulture;
        // Comma and point are swapped against the expected texts, so any formatting by the current
        // culture would show.
        CultureInfo.CurrentCulture = new("") { NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = "." } };
        try
        {
            Assert.Equal(text, AmountText.ConvertNumberText(amount));
            Assert.Equal("1 500 000", AmountText.ConvertNumberText(1_500_000, isConvert: false));
            Assert.Equal("999 999", AmountText.ConvertNumberText_fromM(999_999));
            Assert.Equal(("$4.99", "$10"), (AmountText.DollarPrice(499), AmountText.DollarPrice(1000)));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Theory]
    [InlineData("1000000.25", "1,000,000.25")]
    [InlineData("-1000", "-1,000")]
    [InlineData("987", "987")]
    public void Digits_are_grouped(string digits, string text) => Assert.Equal(text, AmountText.Add2Comma(digits));

    [Fact]
    public void Remaining_times_leave_out_what_is_over()
    {
        // Here hours run on past a day, as 90 000 seconds are 25 hours; only ParseTime_DHMS splits
        // off days.
        Assert.Equal(["0", "59s", "1h 0m 0s", "25h 0m 0s"], new[] { 0, 59, 3600, 90_000 }.Select(time => RemainingTime.ParseTime(time)));
        Assert.Equal("1d 0h 0m 0s", RemainingTime.ParseTime_DHMS(86_400));
        Assert.Equal(("26h 0m 0s", "0s"), (RemainingTime.ParseHourRemainDateTime(new(26, 0, 0)), RemainingTime.ParseHourRemainDateTime(new(-1, 0, 0))));
        // 3600 seconds are 01:00 in UTC, so 10:00 shows a clock nine hours ahead.
        Assert.Equal(("1970/01/01", "1970/01/01 10:00"), (ServerTime.GetEventShortDate(0), ServerTime.GetBoostShortDate(3600)));
    }
}

using Felthaven.Game.News.Events;

namespace Felthaven.Game.Tests.News;

public sealed class BoostTests : GameTest
{
    /// <param name="begin">Hours from midnight.</param>
    /// <param name="left">Hours.</param>
    /// <param name="start">Key of the text that tells the begin.</param>
    /// <param name="rest">The same for what is left.</param>
    [Theory]
    [InlineData(0, 25, "22000330", "22000323")]
    [InlineData(0.5, 1.5, "22000329", "22000324")]
    [InlineData(-20, 0.5, "22000328", "22000325")]
    [InlineData(-20.5, -3, "22000327", "22000326")]
    public void A_boost_tells_its_time_as_short_as_it_can(double begin, double left, string start, string rest)
    {
        DateTime now = Clock.Wall.DateTime;
        EventBoost boost = new(1, "50%", now.Date.AddHours(begin), now.AddHours(left));
        Assert.Equal($"{start}   ~   {rest}", boost.Time);
    }
}

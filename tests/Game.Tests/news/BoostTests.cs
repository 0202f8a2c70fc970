using Felthaven.Game.News.Events;

namespace Felthaven.Game.Tests.News;

public sealed class BoostTests : GameTest
{
    /// <param name="begin">Hours from midnight to the boost's beginning.</param>
    /// <param name="start">Key of the text that says when the boost begins.</param>
    [Theory]
    [InlineData(0.5, Say.Form.StartsTodayAtHour)]
    [InlineData(-20, Say.Form.StartsOnAt)]
    public void A_boost_names_the_day_of_its_beginning_only_if_that_was_not_today(double begin, string start)
    {
        DateTime now = Clock.Wall.DateTime;
        Assert.Equal($"{start}   ~   22000323", new EventBoost(1, "50%", now.Date.AddHours(begin), now.AddHours(3)).Time);
    }
}

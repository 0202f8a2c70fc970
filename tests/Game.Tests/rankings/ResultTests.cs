/*
 * Delivers daily and weekly results and checks both the flags in QueueManager that announce them
 * and the models that hold their contents. A message with result 1 brings no result of its own.
 * SignIn changes the account between messages, which shows whose result is kept and whose flag is
 * raised.
 */
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Rankings;

/// <summary>Results of past days and weeks, which the game keeps until the ranking has shown them.</summary>
public sealed class ResultTests : StateTest
{
    [Theory]
    [InlineData(20, 12, 8, 1)]
    [InlineData(12, 20, 8, -1)]
    [InlineData(12, 12, 0, 0)]
    public void A_days_result_shows_how_many_places_the_player_has_gained_or_lost(int before, int now, int change, int direction)
    {
        Hear(new rs_confirm_daily_rank_reward { result = 1 });
        Assert.False(QueueManager.DailyReward);
        Hear(new rs_confirm_daily_rank_reward { grade = 102, oldRank = before, rank = now, amount = 400 });
        DailyRewardModel day = DailyRewardModel.Instant;
        // The change has no sign, and the direction carries it: from 20 to 12 is 8 and 1, from 12
        // to 20 is 8 and -1.
        Assert.Equal((true, change, direction, 400), (QueueManager.DailyReward, day.RankChange, day.RankIncrease, day.RankPrize1Amount));
    }

    [Fact]
    public void A_result_that_nobody_has_seen_waits_over_a_new_start_for_its_own_player()
    {
        rs_confirm_daily_rank_reward nothing = new() { result = 1 };
        Hear(new rs_confirm_daily_rank_reward { grade = 102, oldRank = 3, rank = 2, amount = 400 });
        SignIn(Other);
        // The other player gets an answer without a result, and the waiting one must not appear in
        // its place.
        Hear(nothing);
        Assert.False(QueueManager.DailyReward);
        SignIn(Me);
        Hear(nothing);
        // The answer was empty this time as well, so the 400 comes from what was kept for this
        // player.
        Assert.Equal((true, 400), (QueueManager.DailyReward, DailyRewardModel.Instant.RankPrize1Amount));
    }

    [Fact]
    public void Each_week_has_its_own_prizes()
    {
        Hear(new rs_rb_confirm_weekresult
        {
            rewardGroup = [2, 5, 5],
            rewardType = [1, 2, 1],
            rewardValue = [5000, 10, 1000],
            rewardInfo = [0, 1, 0, 0],
        });
        Assert.True(QueueManager.SeasonEnd);
        // A second week replaces the first. The entry with type 0 and value 0 yields no prize, and
        // the 88 in rewardInfo comes out as the League rank.
        Hear(
            new rs_rb_confirm_weekresult { rewardGroup = [7, 7], rewardType = [1, 0], rewardValue = [100, 0], rewardInfo = [0, 88, 0, 0] });
        // An answer without a result leaves the week that is already there untouched.
        Hear(new rs_rb_confirm_weekresult { result = 1 });
        SeasonEndPopupModel week = SeasonEndPopupModel.Instant;
        Assert.Equal((SeasonEndPopupModel.SeasonResult.Demotion, 88), (week.ThisSeasonResult, week.LastWeekRank[(int)RankType.LEAGUE]));
        // The first week's prizes must not linger here.
        Assert.Empty(week.PrizesOf(RankType.LEAGUE));
        Assert.Equal([new RankPrize(1, 100)], week.ResultPrizes);

        SignIn(Other);
        Assert.False(QueueManager.SeasonEnd);
    }
}

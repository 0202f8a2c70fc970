namespace Felthaven.Server.Tests.Rankings;

public class ResultTests : ServerTest
{
    /// <param name="rank">In the league Silver.</param>
    /// <param name="league">Where it leads.</param>
    /// <param name="groups">What is paid for: 2 the rank, 5 to 7 moving up, staying and moving down.</param>
    [Theory]
    [InlineData(1, 103, new[] { 2, 5, 5 })]
    [InlineData(30, 103, new[] { 5, 5 })]
    [InlineData(31, 102, new[] { 6, 6 })]
    [InlineData(80, 101, new[] { 7, 7 })]
    public void A_week_ends_once_with_a_prize_for_the_rank(int rank, int league, int[] groups)
    {
        TestGame anna = SignIn("Anna's computer");
        Server.Order($"endweek {anna.Serial} 1");
        anna.Listen();
        Assert.Equal(0, Week(anna).result);
        Server.Order($"endweek {anna.Serial} {rank}");
        anna.Listen();
        Assert.Single(anna.Heard.OfType<rs_check_attendance>());
        List<Message> heard = anna.Ask(new rq_rb_confirm_weekresult());
        Assert.Equal(league, heard.OfType<rs_user_update>().Single().grade);
        Assert.Equal(groups, heard.OfType<rs_rb_confirm_weekresult>().Single().rewardGroup);
        Assert.Equal(1, Week(anna).result);
    }

    [Fact]
    public void A_day_ends_once()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.Order($"endday {anna.Serial} 5 9");
        anna.Listen();
        List<Message> day = anna.Ask(new rq_confirm_daily_rank_reward());
        Assert.Equal(["rs_user_update", "rs_confirm_daily_rank_reward"], day.Select(static message => message.GetType().Name));
        Assert.Equal(1, anna.Ask<rs_confirm_daily_rank_reward>(new rq_confirm_daily_rank_reward()).result);
    }

    static rs_rb_confirm_weekresult Week(TestGame game) => game.Ask<rs_rb_confirm_weekresult>(new rq_rb_confirm_weekresult());
}

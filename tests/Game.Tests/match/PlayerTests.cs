/*
 * Checks a player's own data without a table: its text record, its group of balls, its turn clock
 * and its lucky gauge. MakeJsonRecord writes the record, RecordNode.Read turns the text into
 * nodes, and ParseJsonRecord fills a new player from them. The clock and the gauge both advance
 * through UpdateFrame, which the tests call with the seconds that have passed.
 */
namespace Felthaven.Game.Tests.Match;

public sealed class PlayerTests : GameTest
{
    /// <summary>
    /// The first name would look like a second grade field if its quotation marks were written as
    /// they are. The others try braces, letters beyond ASCII, line breaks, tabs and a final
    /// backslash.
    /// </summary>
    [Theory]
    [InlineData("\", \"grade\" : 9, \"x\" : \"", "C:\\pictures\\me.png")]
    [InlineData("Zoë {the} [shark]: 당구", "https://example.org/a?b=\"c\"&d=1")]
    [InlineData("line\nbreak\ttab\\", "")]
    public void A_stored_player_can_be_read_again_with_any_name(string name, string picture)
    {
        // The serial and the coins are greater than a 32-bit int can hold, so a narrower type on
        // the way would change them.
        Player player = new()
        {
            serialID = 5_000_000_000,
            nickName = name,
            userProfile = picture,
            grade = 103,
            havingCoin = 4_000_000_000,
            cushionBall = Ball3CushionType.BallYellow,
            aiPlayer = true,
        };
        player.HaveBalls.AddRange([9, 12]);
        player.SetPlayTurnTime(12.5f);
        player.Remove8Ball();
        string text = player.MakeJsonRecord();
        Assert.Contains("\n\t\"play_turn_time\" : 12.5,\n", text, StringComparison.Ordinal);
        // The record isn't strict JSON: the array holds named entries and ends with a comma, and
        // the flag is written as False. The reader has to accept exactly this form.
        const string End =
            "\n\t\"8ballsArray\" : [ \n\t\t\"ball_id\" : 9,\n\t\t\"ball_id\" : 12,\n\t],\n\t\"have_8ball\" : False,\n\t\"char_portrait\" : 0\n}";
        Assert.EndsWith(End, text, StringComparison.Ordinal);

        Player read = new();
        read.ParseJsonRecord(RecordNode.Read(text));
        Assert.Equal((name, picture), (read.nickName, read.userProfile));
        Assert.Equal((5_000_000_000, 103, 4_000_000_000), (read.serialID, read.grade, read.havingCoin));
        Assert.Equal((Ball3CushionType.BallYellow, 12.5f), (read.cushionBall, read.PlayTurnTime));
        Assert.Equal((true, false), (read.aiPlayer, read.Have8Ball));
        Assert.Equal([9, 12], read.HaveBalls);
        Assert.Equal(text, read.MakeJsonRecord());
    }

    /// <summary>
    /// A string left open, a brace too many, an array left open and an empty text must all give
    /// null, not an exception or half a record.
    /// </summary>
    [Theory]
    [InlineData("{\"a\" : \"b")]
    [InlineData("{\"a\" : 1}}")]
    [InlineData("{\"a\" : [1, 2")]
    [InlineData("")]
    public void A_damaged_record_is_no_record(string text) => Assert.Null(RecordNode.Read(text));

    [Theory]
    [InlineData(GameMode.Mode8Ball, PlayBallType.StripeBall, new[] { 9, 12, 15 })]
    [InlineData(GameMode.Mode8Ball, PlayBallType.SolidBall, new[] { 1 })]
    [InlineData(GameMode.Mode9Ball, PlayBallType.NineBall, new[] { 1, 9 })]
    [InlineData(GameMode.Mode3Cushion, PlayBallType.None, new int[0])]
    public void A_players_group_contains_only_balls_that_are_still_on_the_table(GameMode mode, PlayBallType type, int[] expected)
    {
        GlobalGameData.Instant.gameMode = mode;
        Player player = new();
        player.AddHoleinBall(3);
        // Of the balls 1, 9, 12 and 15, stripes keep 9, 12 and 15, solids keep 1, and 9-ball keeps
        // 1 and 9. Setting the group also empties the list of potted balls, so the 3 is gone.
        player.SetPlayBallType(type, [1, 9, 12, 15]);
        Assert.Equal(expected, player.HaveBalls);
        Assert.Empty(player.HaveHoleinBalls);
    }

    [Fact]
    public void The_turns_clock_runs_only_in_the_turn_and_stops_at_its_end()
    {
        Player player = new();
        player.UpdateFrame(5);
        Assert.Equal(0, player.CurrPlayTurnTime);
        player.SetPlayTurn(PlayTurn.TurnOn);
        player.UpdateFrame(29);
        Assert.False(player.isTimeOut());
        player.UpdateFrame(5);
        // The 5 seconds before the turn don't count; 29 + 5 = 34 seconds pass the limit of 30, and
        // the share stays at 1.
        Assert.Equal((true, 1f), (player.isTimeOut(), player.GetTurnTimeAmount()));
        // The time used is 30 less the time that remains, but not below 0: 40 gives 0, and 12.5
        // gives 17.5.
        player.SetPlayRemainTime(40);
        Assert.Equal(0, player.CurrPlayTurnTime);
        player.SetPlayRemainTime(12.5f);
        Assert.Equal(17.5f, player.CurrPlayTurnTime);
    }

    [Fact]
    public void A_new_lucky_gauge_is_taken_once()
    {
        Player player = new() { serialID = 7, luckyGauge = 30 };
        NetData.Instant.LuckyGaugeLists.AddRange([new(8, 50), new(7, 40)]);
        // The update looks for the player's serial in the shared list, takes the 40 and removes
        // that entry. The entry of player 8 must stay.
        player.UpdateFrame(0.02f);
        Assert.Equal(40, player.luckyGauge);
        Assert.Equal([new(8, 50)], NetData.Instant.LuckyGaugeLists);
    }
}

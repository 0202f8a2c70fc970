/*
 * Checks a player's panel by changing the players of a match and reading the sprites and labels
 * that follow: the ball slots, the clock, the money and the name. Each test opens a match or a
 * betting room and then changes Mine or Other. Balls and clock reach the panel while Run lets time
 * pass, whereas money and user data are refreshed by a call to the panel's own component.
 */
namespace Felthaven.Game.Tests.Hud;

public sealed class PlayerPanelTests : HudTest
{
    /// <summary>
    /// Reads slots 1 to 8 in order. A hidden ball gives an empty string; for a visible one the
    /// first eight characters of the picture's name are cut off, which leaves the number, such as
    /// "05".
    /// </summary>
    static string[] Shown(int panel) =>
    [
        .. from slot in Enumerable.Range(1, 8)
           let ball = Part($"Ball{panel}_{slot}").Get<Sprite>()!
           select ball.On ? ball.Picture[8..] : "",
    ];

    [Fact]
    public void A_player_s_balls_fill_the_last_slots_and_the_black_one_comes_after_them()
    {
        OpenMatch();
        // Three balls leave slots 1 to 4 empty and take 5 to 7. Slot 8 is kept for the black ball,
        // so even the seven balls of the other player end at slot 7.
        Mine.SetPlayBallType(PlayBallType.SolidBall, [2, 5, 7]);
        Other.SetPlayBallType(PlayBallType.StripeBall, [9, 10, 11, 12, 13, 14, 15]);
        Run(0.4);
        Assert.Equal(["", "", "", "", "02", "05", "07", ""], Shown(1));
        Assert.Equal(["09", "10", "11", "12", "13", "14", "15", ""], Shown(2));

        Mine.RemoveBall(5);
        Run(0.4);
        Assert.Equal(["", "", "", "", "", "02", "07", ""], Shown(1));
        Assert.False(Part("Ball1_8(Effect)").Active);

        Mine.HaveBalls.Clear();
        Run(0.4);
        Assert.Equal(["", "", "", "", "", "", "", "08"], Shown(1));
        Assert.True(Part("Ball1_8(Effect)").Active);
        Mine.Remove8Ball();
        Run(0.04);
        Assert.All(Shown(1), Assert.Empty);
    }

    [Fact]
    public void The_clock_blinks_when_less_than_two_fifths_are_left()
    {
        OpenMatch();
        Mine.SetPlayTurnTime(30);
        // 12 of 30 seconds is exactly two fifths and doesn't blink yet, but 11.9 does. The gauge
        // still reads 0.4 after a whole second, so the time set here doesn't run down during the
        // test.
        Mine.SetPlayRemainTime(12);
        Run(1);
        Assert.True(Part("TimeGauge1").Active);
        Assert.Equal(0.4f, Part("TimeGauge1").Get<Sprite>()!.FillAmount, 0.0001f);

        Mine.SetPlayRemainTime(11.9f);
        List<bool> looks = [];
        for (int step = 0; step < 80; step++)
        {
            Run(0.02);
            looks.Add(Part("TimeGauge3").Active);
            Assert.NotEqual(looks[^1], Part("TimeGauge1").Active);
        }

        // The clock changes between its usual and its red look, every twenty steps of 0.02 s.
        Assert.Equal([20, 40, 60], Enumerable.Range(1, 79).Where(step => looks[step] != looks[step - 1]));

        Mine.SetPlayRemainTime(30);
        Run(0.02);
        Assert.True(Part("TimeGauge1").Active);
    }

    /// <summary>
    /// Zero counts as a gain: it gets a plus sign and the arrow that points up.
    /// </summary>
    [Theory]
    [InlineData(-1500, "-1 500", "ingame_arrow_rankdown")]
    [InlineData(0, "+0", "ingame_arrow_levelup")]
    public void Money_is_shown_with_its_sign_once(long taken, string text, string arrow)
    {
        OpenBettingRoom();
        Mine.takeMoney = taken;
        Felthaven.Game.Hud.InGameUI.Instant!.GetPlayerUIComponent(0).ChangeBall8Money();
        Assert.Equal(text, TextOf("WinMoney"));
        Assert.Equal(arrow, Part("WinMark").Get<Sprite>()!.Picture);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_players_money_takes_room_from_the_name_only_in_rooms_with_bets(bool bets)
    {
        if (bets) OpenBettingRoom();
        else OpenMatch();
        int wide = Part("NicknameText").Get<Label>()!.Width;
        Mine.havingCoin = 125_000_000;
        Felthaven.Game.Hud.InGameUI.Instant!.GetPlayerUIComponent(0).SetUserData();
        Run(0.04);
        Assert.Equal(bets, Part("NicknameText").Get<Label>()!.Width < wide);
    }
}

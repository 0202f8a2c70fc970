/*
 * Drags with the right button over the table and checks whether the power bar takes the pull.
 * OpenMatch makes the player the owner of the first turn, and BeginTurn hands the turn to either
 * side and waits until the bar is ready. Pull then makes the gesture, and AssertIgnored proves
 * that one had no effect. Whether a shot was played is read from the match state.
 */
using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Hud;

/// <summary>Shots with the right mouse button, which pulls the power bar's ball from anywhere over the table.</summary>
public sealed class RightButtonTests : PracticeTest
{
    const long Me = 1, Opponent = 2;
    static readonly Vector2 cloth = new(700, 560);

    readonly Hand hand = new();

    static double Power => Table.GetCurrentCuePower();

    void OpenMatch()
    {
        Open(GameMode.Mode8Ball);
        // The profile and the first player need the same serial number, as the game has to
        // recognise whose turn it is.
        NetData.Instant.AccountProfile.account.serialID = Me;
        (Frame.GetPlayer(0)!.serialID, Frame.GetPlayer(1)!.serialID) = (Me, Opponent);
        MatchHelper.ChangeMatchState(MatchState.Start);
        BeginTurn(Me);
    }

    void BeginTurn(long player)
    {
        Frame.NextTurn(player, breakCueBall: false, freeCueBall: true, 30, 0);
        hand.Run(1);
    }

    /// <summary>
    /// Heights on the screen count from the bottom, so a pull downwards lowers y.
    /// </summary>
    void Pull(Vector2 from, float by, double seconds = 0.3, bool letGo = true) =>
        hand.Drag(from, from - new Vector2(0, by), seconds, letGo, isRight: true);

    [Fact]
    public void A_pull_over_the_table_shoots_where_the_player_has_aimed()
    {
        foreach (bool fromCueBall in (bool[])[true, false])
        {
            OpenMatch();
            Vect cueBall = Table.GetCueBallPos();
            double aim = Cue.GetCurrentCueAngle();
            // The player has the ball in hand, but this button doesn't move it.
            if (fromCueBall) Pull(BPUIHelper.BallToScreenPosition(0), 500, letGo: false);
            // Here there is hardly room for the mouse.
            else Pull(new(700, 90), 88, letGo: false);
            // Turning the wheel during a pull must change neither the aim nor the power.
            Pointer.Report(Pointer.Position, true, wheel: 5);
            hand.Run(0.5);
            Assert.Equal((1, aim, cueBall), (Power, Cue.GetCurrentCueAngle(), Table.GetCueBallPos()));
            hand.Release();
            Assert.Equal(MatchState.Shot, Frame.GetMatchState);
        }
    }

    [Fact]
    public void A_click_that_slips_is_no_shot_and_neither_is_a_pull_that_is_pushed_back_or_left_by_minimising_the_window()
    {
        // The four attempts share one match and one final assertion. The first is too quick, the
        // second too short, the third returns to its start, and the fourth is interrupted by a
        // pause. The range check in between shows that the third had really built up power.
        OpenMatch();
        Pull(cloth, 200, seconds: 0.08);
        Pull(cloth, 10, seconds: 1);
        Pull(cloth, 200, letGo: false);
        Assert.InRange(Power, 0.3, 1);
        Pointer.Report(cloth, true);
        hand.Run();
        hand.Release();
        Pull(cloth, 200, letGo: false);
        Stage.Pause(true);
        Stage.Pause(false);
        hand.Release();
        Assert.Equal((MatchState.ShotWait, 0), (Frame.GetMatchState, Power));
    }

    [Fact]
    public void The_table_takes_a_pull_only_when_the_power_bar_does()
    {
        OpenMatch();
        // Each window is closed again with the back key, so that the next check starts with a free
        // table.
        foreach (Action open in (Action[])[InGameUI.Instant!.ShowOptions, PauseUI.Instant!.OnClickQuit])
        {
            open();
            AssertIgnored();
            hand.Hit(Key.Escape);
            hand.Run(0.5);
        }

        BeginTurn(Opponent);
        AssertIgnored();
        BeginTurn(Me);
        Pull(cloth, 300);
        Assert.Equal(MatchState.Shot, Frame.GetMatchState);
        hand.Run(0.5);
        AssertIgnored();
    }

    void AssertIgnored()
    {
        // After a shot the power may differ from zero, so it is compared with its earlier value,
        // both while the button is held and after it is let go.
        double before = Power;
        Pull(cloth, 200, letGo: false);
        Assert.Equal((false, before), (CuePowerUI.Instant!.isPowerDrag(), Power));
        hand.Release();
        Assert.Equal(before, Power);
    }
}

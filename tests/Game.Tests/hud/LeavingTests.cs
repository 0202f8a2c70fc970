/*
 * Checks the ways out of a match: the result with its waiting times, the pause menu with its
 * questions, and the options. ShowGameNormalResult starts the result; PauseUI asks the questions,
 * which are GenericPopup boxes counted by Questions. Most tests open a match without its scene
 * change, but the one about the way to the lobby goes through KWSceneManager. The short runs
 * between steps give windows time to open or close.
 */
using static Felthaven.Game.Hud.InGameResultUI;

namespace Felthaven.Game.Tests.Hud;

/// <summary>The ways out of a match: its end, and its menu.</summary>
public sealed class LeavingTests : HudTest
{
    /// <summary>
    /// Closed boxes can stay on the stage, so only active ones count.
    /// </summary>
    static int Questions => Stage.FindAll<GenericPopup>().Count(box => box.ActiveAndEnabled);

    [Theory]
    [InlineData(true, ResultReason.Normal, Say.YouWin, "")]
    [InlineData(false, ResultReason.Normal, Say.YouLose, "")]
    [InlineData(false, ResultReason.TimeOut, Say.YouLose, "11110001 11110030")]
    [InlineData(true, ResultReason.DisconnectPenalty, Say.YouWin, Say.TheConnectionWasLostForToo)]
    [InlineData(true, ResultReason.RoomOut, Say.YouWin, Say.YourOpponentLeftTheMatch)]
    public void The_result_appears_after_half_a_second_and_can_be_left_after_four(bool win, ResultReason reason, string message, string why)
    {
        OpenMatch();
        InGameUI.Instant!.ShowGameNormalResult(win, (int)reason);
        // The result is still hidden at 0.46 seconds and visible at 0.56. Leaving is refused at
        // 3.86 and allowed at 4.06.
        Run(0.46);
        Assert.False(Part("ResultNotify").Active);
        Run(0.1);
        Assert.True(Part("ResultNotify").Active);
        Assert.Equal((message, why), (TextOf("WinMsg"), TextOf("ResultMsg")));
        // The line for the reason is switched off when there is nothing to say.
        Assert.Equal(why != "", Part("ResultMsg").Active);
        Run(3.3);
        Assert.False(InGameResultUI.Instant!.isGameOutReady());
        Run(0.2);
        Assert.True(InGameResultUI.Instant!.isGameOutReady());
    }

    [Fact]
    public void After_the_result_a_match_leads_to_the_lobby()
    {
        GameStart.SetUp();
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
        Run(0.04);
        InGameUI.Instant!.ShowGameNormalResult(true, (int)ResultReason.Normal);
        // At 3.9 seconds the game scene must still exist; at 4.1 it is gone and the lobby is the
        // current scene.
        Run(3.9);
        Assert.NotNull(GameScene.Instant);
        Run(0.2);
        Assert.Equal((null, KWSceneManager.SceneType.LobbyScene2), (GameScene.Instant, KWSceneManager.Instant.CurrScene));
    }

    [Theory]
    [InlineData(MatchType.OneVSOne, Say.LeaveThisMatchItCounts, MatchType.Lobby)]
    [InlineData(MatchType.Exercise, Say.LeaveThisTable, MatchType.Lobby)]
    [InlineData(MatchType.MissionStage, Say.LeaveThisTable, MatchType.MissionStage)]
    public void Leaving_a_match_asks_first_and_leads_back_to_where_the_player_came_from(MatchType type, string question, MatchType after)
    {
        OpenMatch(GameMode.Mode8Ball, type);
        using Hand hand = new();
        hand.Hit(Key.Escape);
        hand.Run(0.4);
        hand.Press(Say.LeaveTheTable);
        hand.Run(0.4);
        Assert.True(hand.Sees(question));
        hand.Press(Say.Stay);
        hand.Run(0.4);
        // Staying closes the box and leaves the match type alone, so the match goes on as before.
        Assert.Equal((0, type), (Questions, GlobalGameData.Instant.matchType));

        // The second time the question is opened directly, without the menu.
        PauseUI.Instant!.OnClickQuit();
        hand.Run(0.4);
        hand.Press(Say.Leave);
        hand.Run(0.1);
        // A mission leads back to the missions; the other two types lead to the lobby.
        Assert.Equal(after, GlobalGameData.Instant.matchType);
        Assert.Null(PauseUI.Instant);
    }

    [Fact]
    public void No_question_about_the_match_hides_its_result()
    {
        OpenMatch();
        PauseUI.Instant!.OnClickQuit();
        // The question and the menu are both open when the result arrives, and both have to close.
        PauseUI.Instant.Show();
        Run(0.4);
        InGameUI.Instant!.ShowGameNormalResult(true, (int)ResultReason.Normal);
        Run(0.4);
        Assert.Equal((0, false), (Questions, PauseUI.Instant.On));
        // With the result on the screen, going back must not open the menu again.
        InGameUI.Instant.GoBack();
        Run(0.4);
        Assert.False(PauseUI.Instant.On);
    }

    [Fact]
    public void Coming_back_to_a_stage_again_and_again_asks_once()
    {
        OpenMatch(GameMode.Mode8Ball, MatchType.MissionStage);
        // The second call finds the question already open and must not stack another box on it.
        // The same holds for the other question below, so the total is 2 and not 4.
        PauseUI.Instant!.AppForground();
        PauseUI.Instant.AppForground();
        Run(0.4);
        Assert.Equal(1, Questions);
        PauseUI.Instant.GameStartBeforeOut();
        PauseUI.Instant.GameStartBeforeOut();
        Run(0.4);
        Assert.Equal(2, Questions);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Options_changed_in_a_match_are_kept_even_if_the_game_ends_while_they_are_open(bool closesOptions)
    {
        OpenMatch();
        using Hand hand = new();
        PauseUI.Instant!.OnClickOption();
        hand.Run(0.4);
        hand.Press("Switch 1");
        if (closesOptions) hand.Press("Close options");
        Assert.Equal(!closesOptions, Part("MatchOptions").Active);
        // After a restart the options can only come from storage. When they were left open, this
        // proves that saving doesn't wait for the close button.
        Restart();
        GameStart.SetUp();
        // Switches count from 0, so Switch 1 is the second of the five.
        Assert.Equal([true, false, true, true, true], NetData.Instant.optionStates);
    }
}

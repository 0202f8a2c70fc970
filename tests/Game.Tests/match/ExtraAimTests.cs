using Felthaven.Game.Table.Cue;
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Match;

/// <summary>The longer aim that a character's skill gives for a few shots.</summary>
public sealed class ExtraAimTests : StateTest
{
    /// <summary>The player's client also plays for the computer, but the server takes every report for the player's own.</summary>
    [Theory]
    [InlineData(Me, new[] { 3, 2 })]
    [InlineData(Other, new[] { 3 })]
    public void Only_the_players_own_point_uses_up_an_extra_aim(long shooter, int[] sent)
    {
        GameStart.SetUp();
        PrefsX.SetInt(RunningMatch.ExtraAimKey, 3);
        Hear(new rs_pvp_match_info_b { userSerial = Other, aiPlayer = 1 });
        GlobalGameData.Instant.gameMode = GameMode.Mode4Ball;
        GlobalGameData.Instant.matchType = MatchType.OneVSOne;
        Stage.Scenes.Change(nameof(KWSceneManager.SceneType.GameScene));
        Run(0.02);
        Hear(new rs_pvp_start(), new rs_pvp_turn_start { userSerial = shooter, turnTime = 30000, remainTime = 30000 });
        Run(1);

        // The cue ball will go straight through both red balls, which lie side by side.
        GameManager table = GameManager.Instant!;
        Vect[] places = [new(0, -0.4, 0), new(0.3, -0.7, 0), new(-0.031, 0, 0), new(0.031, 0, 0)];
        for (int i = 0; i < places.Length; i++) table.GetBall(i)!.r = places[i];
        CueController.Instant!.SetCueAngle(0);
        Run(0.04);
        CueController.Instant.CueShot();
        table.SetCuePower(0.4);
        table.QueueShot3Cushion(8.5f);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        for (int i = 0; i < 3000 && MatchHelper.GetMatchState() == MatchState.Shot; i++) Run(0.02);
        Assert.Single(Requests<rq_pvp_match_score>());
        Assert.Equal(sent, Requests<rq_pvp_aim_count>().Select(static request => request.aimCount).Distinct());
    }
}

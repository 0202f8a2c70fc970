using Felthaven.Game.App;
using Felthaven.Game.Game;

namespace Felthaven.Game.Match;

/// <summary>A frame of 9-ball.</summary>
public sealed class NineBallPoolMatch : RunningMatch
{
    public static NineBallPoolMatch? Instant => Current as NineBallPoolMatch;

    public override bool isCurrTurnAIPlayer => false;

    public override void OnEnter(MatchType matchType)
    {
        base.OnEnter(matchType);
        JukeBox.Instant.Play("RACK", false);
        JukeBox.Instant.Play("GAME_START", false, 0.9f);
        if (isExerciseMatch) ChangeMatchState(MatchState.ShotWait);
    }

    /// <summary>Practice: whoever has shot goes on; a potted cue ball comes back.</summary>
    protected override void OnShotFinished()
    {
        base.OnShotFinished();
        if (!isExerciseMatch) return;
        if (GameManager.Instant!.isBallInHole(0)) GameManager.Instant.InitCueBallBreakCenter();
        ChangeMatchState(MatchState.ShotWait);
    }
}

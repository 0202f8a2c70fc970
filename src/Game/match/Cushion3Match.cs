using Felthaven.Core.Data;
using Felthaven.Game.Game;

namespace Felthaven.Game.Match;

/// <summary>A match of 3-cushion or 4-ball.</summary>
public sealed class Cushion3Match : UnjudgedMatch
{
    const float BeforeRoll = 0.3f;
    const float ShortestRoll = 1;

    int syncRandomSeed;

    public Cushion3Match() => players[1].cushionBall = Ball3CushionType.BallYellow;

    public static Cushion3Match? Instant => Current as Cushion3Match;

    /// <summary>The balls roll up the table; where they come to rest, the match begins.</summary>
    public void OnBallRandomRoll(int randomSeed)
    {
        syncRandomSeed = randomSeed;
        ChangeMatchState(MatchState.BallRandomRollWait);
    }

    public override void UpdateFrame(float elapsed)
    {
        base.UpdateFrame(elapsed);
        if (GetMatchState is not (MatchState.BallRandomRollWait or MatchState.BallRandomRoll)) return;
        stateTimer.UpdateFrame(elapsed);
        if (!stateTimer.isFinish) return;
        GameManager table = GameManager.Instant!;
        if (GetMatchState == MatchState.BallRandomRollWait)
        {
            if (GlobalGameData.Instant.gameMode == GameMode.Mode3Cushion) table.Begin3CushionRandomRoll(syncRandomSeed);
            else table.BeginBall4RandomRoll(syncRandomSeed);
            ChangeMatchState(MatchState.BallRandomRoll);
            stateTimer.StartTimer(ShortestRoll);
        }
        else if (table.isShotFinish())
        {
            table.ValidAreaCheck();
            if (isExerciseMatch) BeginPractice();
            else ChangeMatchState(MatchState.StartWait);
        }
    }

    protected override void OnState(MatchState state)
    {
        base.OnState(state);
        if (state != MatchState.BallRandomRollWait) return;
        foreach (Player player in players) player.SetPlayTurn(PlayTurn.TurnOff);
        CueControlTurnOff();
        stateTimer.StartTimer(BeforeRoll);
    }

    public override bool isNetReconnectPossible =>
        GetMatchState is not (MatchState.BallRandomRollWait or MatchState.BallRandomRoll or MatchState.Shot);
}

/*
 * A seed passed to OnBallRandomRoll starts two timed states. Entering the first runs BeginRollWait
 * through OnState; UpdateRoll, called by UpdateFrame, then starts the roll and waits for its end.
 * Both states use stateTimer, so each starts it anew.
 */
namespace Felthaven.Game.Match.Carom;

/// <summary>Before a match the balls roll up the table. Where they come to rest, they lie for the first shot.</summary>
public sealed partial class Cushion3Match
{
    const float BeforeRoll = 0.3f;
    /// <summary>
    /// Until this time is up, UpdateRoll doesn't ask whether the balls rest; a longer roll is then
    /// checked with each update.
    /// </summary>
    const float ShortestRoll = 1;

    int syncRandomSeed;

    public override void OnBallRandomRoll(int randomSeed)
    {
        // Kept because the roll starts only after the wait.
        syncRandomSeed = randomSeed;
        ChangeMatchState(MatchState.BallRandomRollWait);
    }

    void BeginRollWait()
    {
        foreach (Player player in players) player.SetPlayTurn(PlayTurn.TurnOff);
        CueControlTurnOff();
        stateTimer.StartTimer(BeforeRoll);
    }

    void UpdateRoll(float elapsed)
    {
        if (GetMatchState is not (MatchState.BallRandomRollWait or MatchState.BallRandomRoll)) return;
        stateTimer.UpdateFrame(elapsed);
        if (!stateTimer.isFinish) return;
        GameManager table = GameManager.Instant!;
        if (GetMatchState == MatchState.BallRandomRollWait)
        {
            table.BeginRandomRoll(syncRandomSeed);
            ChangeMatchState(MatchState.BallRandomRoll);
            stateTimer.StartTimer(ShortestRoll);
        }
        else if (table.isShotFinish())
        {
            table.ValidAreaCheck();
            ChangeMatchState(MatchState.StartWait);
            if (!isExerciseMatch) NetworkSession.Instant.On_rq_pvp_start();
        }
    }
}

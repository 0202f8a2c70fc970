/*
 * Adds an opening roll and a match clock to the running match. OnBallRandomRoll stores the seed
 * and enters the waiting state, whose case in OnState starts the shared stateTimer. UpdateFrame
 * then polls that timer, starts the roll with the seed, and once the balls rest goes on to
 * practice or to StartWait.
 */
namespace Felthaven.Game.Match;

/// <summary>A match of 3-cushion or 4-ball.</summary>
public sealed partial class Cushion3Match : RunningMatch
{
    const float BeforeRoll = 0.3f;
    const float ShortestRoll = 1;
    const float PracticeTime = 600;

    int syncRandomSeed;
    float currMatchTime;

    public static Cushion3Match? Instant => Current as Cushion3Match;

    public override float GetTotalMatchTime => isExerciseMatch ? PracticeTime : RoomUtils.RoomTime();
    public override float GetCurrMatchTime => currMatchTime;
    /// <summary>
    /// Falls from the total to 0: in practice, after 45 seconds of play, 555 remain.
    /// </summary>
    public override float RemainMatchTime => Math.Max(0, GetTotalMatchTime - currMatchTime);

    /// <summary>The balls roll up the table; where they come to rest, the match begins.</summary>
    public override void OnBallRandomRoll(int randomSeed)
    {
        // Must be stored before the state changes, since UpdateFrame reads it when the wait is
        // over.
        syncRandomSeed = randomSeed;
        ChangeMatchState(MatchState.BallRandomRollWait);
    }

    public override void UpdateFrame(float elapsed)
    {
        if (isExerciseMatch) UpdatePractice();
        base.UpdateFrame(elapsed);
        // Relies on the numeric order of MatchState: the opening roll and StartWait cost no time.
        // The cap keeps 599.9 + 0.2 at 600 in practice.
        if (GetMatchState >= MatchState.Start) currMatchTime = Math.Min(currMatchTime + elapsed, GetTotalMatchTime);
        if (GetMatchState is not (MatchState.BallRandomRollWait or MatchState.BallRandomRoll)) return;
        stateTimer.UpdateFrame(elapsed);
        if (!stateTimer.isFinish) return;
        GameManager table = GameManager.Instant!;
        if (GetMatchState == MatchState.BallRandomRollWait)
        {
            table.BeginRandomRoll(syncRandomSeed);
            ChangeMatchState(MatchState.BallRandomRoll);
            // Keeps isShotFinish from being asked during the first second, so the roll lasts at
            // least that long.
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
        switch (state)
        {
            case MatchState.BallRandomRollWait:
                foreach (Player player in players) player.SetPlayTurn(PlayTurn.TurnOff);
                CueControlTurnOff();
                stateTimer.StartTimer(BeforeRoll);
                break;
            case MatchState.Shot:
                GetCurrTurnPlayer()?.SetPlayTurn(PlayTurn.TurnShot);
                HideShotControls();
                break;
        }
    }

    protected override void OnShotFinished()
    {
        base.OnShotFinished();
        if (isExerciseMatch) BeginShot();
    }

    /// <summary>
    /// StartWait and ShotResultWait still allow it; only moving balls, or those about to roll, rule
    /// it out.
    /// </summary>
    public override bool isNetReconnectPossible =>
        GetMatchState is not (MatchState.BallRandomRollWait or MatchState.BallRandomRoll or MatchState.Shot);
}

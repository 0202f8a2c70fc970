namespace Felthaven.Game.Match;

/// <summary>
/// A game whose shots nobody judges: who practises it shoots again and again, and a potted cue ball comes back. In a match
/// of two it waits for the server.
/// </summary>
public abstract class UnjudgedMatch : RunningMatch
{
    /// <summary>Nobody is in a hurry.</summary>
    const float TurnTime = 100_000;

    bool hasBroken;
    bool isSeated;

    public override bool isBreakCueBall => !hasBroken && GameManager.Instant is { IsCarom: false };

    public override void UpdateFrame(float elapsed)
    {
        if (isExerciseMatch && !isSeated)
        {
            // Before the balls of a carom table roll up for the first shot, which takes some seconds.
            isSeated = true;
            SeatPractisers();
            SetPlayerUIData();
        }

        if (GetMatchState == MatchState.Init && isExerciseMatch) BeginPractice();
        base.UpdateFrame(elapsed);
    }

    protected override void OnState(MatchState state)
    {
        base.OnState(state);
        if (state != MatchState.Shot) return;
        hasBroken = true;
        GetCurrTurnPlayer()?.SetPlayTurn(PlayTurn.TurnShot);
        HideShotControls();
    }

    protected override void OnShotFinished()
    {
        base.OnShotFinished();
        if (isExerciseMatch) BeginShot();
    }

    protected void BeginPractice()
    {
        ChangeMatchState(MatchState.Start);
        BeginShot();
    }

    void BeginShot()
    {
        GameManager table = GameManager.Instant!;
        if (table.isBallInHole(0)) table.InitCueBallBreakCenter();
        GetCurrTurnSerialID = FirstPractiser;
        GiveTurn(FirstPractiser, TurnTime, comboCount: 1);
        ResetShotInputs();
        CueControlTurnOn(setBestCueAngle: true);
        ChangeMatchState(MatchState.ShotWait);
    }
}

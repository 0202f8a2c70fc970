namespace Felthaven.Game.Match;

/// <summary>Who practises carom shoots again and again; nobody counts his points yet.</summary>
public sealed partial class Cushion3Match
{
    /// <summary>Nobody is in a hurry.</summary>
    const float TurnTime = 100_000;

    bool isSeated;

    /// <summary>Each mission stage has a task of its own.</summary>
    public override string TurnTask => CurrMatchType == MatchType.MissionStage ? ""
        : Texts.Get(GameManager.Instant!.GetBallCount() == BallPoolDef.BALL_4_NUM ? "11100129" : "11100130");

    void UpdatePractice()
    {
        if (!isSeated)
        {
            // Before the balls roll up for the first shot, which takes some seconds.
            isSeated = true;
            SeatPractisers();
            SetPlayerUIData();
        }

        if (GetMatchState == MatchState.Init) BeginPractice();
    }

    void BeginPractice()
    {
        ChangeMatchState(MatchState.Start);
        BeginShot();
    }

    void BeginShot()
    {
        GetCurrTurnSerialID = FirstPractiser;
        GiveTurn(FirstPractiser, TurnTime, comboCount: 1);
        ResetShotInputs();
        CueControlTurnOn(setBestCueAngle: true);
        ChangeMatchState(MatchState.ShotWait);
        InGameUI.Instant?.NextTurn();
    }
}

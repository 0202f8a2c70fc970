using Felthaven.Game.Table.Cue;
using Felthaven.Game.Match.Computer;
using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Match.Carom;

/// <summary>
/// A match of 3-cushion or 4-ball. In a match the server gives the turns and counts the points, in practice
/// <see cref="CaromPractice"/> does, and in a mission stage <see cref="MissionStageMatch"/>; either way each shot is watched here.
/// </summary>
public sealed partial class Cushion3Match : RunningMatch
{
    CaromPractice? practice;
    MissionStageMatch? stage;
    bool isFirstTurn = true;
    bool isSeated;

    public static Cushion3Match? Instant => Current as Cushion3Match;

    public CaromJudge Judge { get; private set; } = ThreeCushionJudge.Standard;

    /// <summary>Analyses the current shot, also in mission stages and when a stored shot is shown.</summary>
    public CaromBilliardsPattern Analyser { get; private set; } = null!;

    public override bool isClubRaceMatch => CurrMatchType == MatchType.ClubRace;

    /// <summary>Empty unless clubs race.</summary>
    public ClubTeamManager GetClubTeamManager { get; } = new();

    public override float GetTotalMatchTime =>
        Replay?.MatchTime ?? (isExerciseMatch ? CaromPractice.MatchTime : RoomUtils.RoomTime());
    public override float RemainMatchTime => stage?.GetRemainTime ?? Math.Max(0, GetTotalMatchTime - GetCurrMatchTime);

    public override void OnEnter(MatchType matchType)
    {
        base.OnEnter(matchType);
        Analyser = new CaromBilliardsPattern(GameManager.Instant!);
        Judge = ChooseJudge();
        if (Replay != null) return;
        if (isExerciseMatch)
        {
            SeatPractisers();
            GetCurrTurnSerialID = FirstPractiser;
            if (matchType == MatchType.MissionStage) stage = new MissionStageMatch(this);
            else practice = new CaromPractice(this);
        }

        if (matchType == MatchType.MissionStage) return;
        JukeBox.Instant.Play("RACK", false);
        JukeBox.Instant.Play("GAME_START", false, 0.9f);
    }

    /// <summary>The current turn as the rules see it, with the shooter at seat 0.</summary>
    internal CaromTurn Turn => new(Seat: 0, GetCurrTurnPlayer()?.CushionScore ?? 0, GetPrevTurnPlayer()?.CushionScore ?? 0, isSuddenDeath);

    CaromJudge ChooseJudge() => !isExerciseMatch && CaromJudge.For(MatchHelper.GetRoomMatchRule()) is { } rules ? rules
        : IsFourBall ? FourBallJudge.Standard : ThreeCushionJudge.Standard;

    static bool IsFourBall => GameManager.Instant!.GetBallCount() == BallPoolDef.BALL_4_NUM;

    public override void OnExit()
    {
        practice?.OnExit();
        stage?.OnExit();
        base.OnExit();
    }

    public override void UpdateFrame(float elapsed)
    {
        if (!isSeated) Sit();
        Return();
        practice?.UpdateFrame(OnClock(elapsed));
        stage?.UpdateFrame(elapsed);
        if (isCurrTurnAIPlayer) Computer?.UpdateFrame(elapsed);
        UpdateClock(elapsed);
        ShowTimeNotice();
        if (GetMatchState == MatchState.Shot) WatchShot(elapsed);
        if (isRaceMatch && Replay == null && GetMatchState == MatchState.ShotWait && players[0].isTimeOut()) LoseTurn();
        UpdateRoll(elapsed);
        base.UpdateFrame(elapsed);
    }

    /// <summary>
    /// Seats the players with the first update, so that their panels aren't empty while balls still roll to their places.
    /// </summary>
    void Sit()
    {
        isSeated = true;
        if (missed != null || Replay != null) return;
        if (!isExerciseMatch) SeatOpponents();
        if (isClubRaceMatch) SeatClubs();
        SetPlayerUIData();
        if (CurrMatchType is not (MatchType.MissionStage or MatchType.Race or MatchType.ClubRace)) InGameUI.Instant?.ShowGameIntroUI(0.5f);
    }

    /// <summary>
    /// Lists the clubs that are still in the round, and shows the points that the player has already made for their own club.
    /// </summary>
    void SeatClubs()
    {
        ClubBattleMenuModel battle = ClubBattleMenuModel.Instant;
        foreach (BattleClubData club in battle.RemainingClubsData ?? [])
            GetClubTeamManager.AddClubTeam(club.GuildSerial, club.CurrentBattleScore);
        GetClubTeamManager.Sort();
        if (battle.BattleStatusData.MyScore != 0) players[0].SetCushionScore(battle.BattleStatusData.MyScore);
    }

    /// <param name="turnTime">Seconds; the player's clock shows one less.</param>
    /// <param name="remainTime">Seconds of the match.</param>
    /// <param name="suddenDeath">1 once time is up and the next lead wins; more if the players know that already.</param>
    public void NextTurn(long serialID, float turnTime, float remainTime, int comboCount, int suddenDeath)
    {
        const float ShortestTurn = 0.1f;
        SetRemainTime(remainTime);
        CueController.Instant?.TurnFinish();
        bool changesHands = isFirstTurn || GetCurrTurnSerialID != serialID;
        GetCurrTurnSerialID = serialID;
        ShowReason(changesHands, suddenDeath);
        if (changesHands) Analyser.TurnPlayerChange();
        GiveTurn(serialID, Math.Max(turnTime - 1, ShortestTurn), comboCount);
        if (isFirstTurn && !isExerciseMatch)
        {
            // The player who begins gets the white ball.
            foreach (Player player in players)
                player.cushionBall = player.serialID == serialID ? Ball3CushionType.BallWhite : Ball3CushionType.BallYellow;
        }

        isFirstTurn = false;
        ResetShotInputs();
        GameManager.Instant!.SetCueBallIndex(MatchHelper.GetCurrCueBallIndex());
        BallSpinUI.Instant?.Reset();
        BallSpinButtonUI.Instant?.Reset();
        CueControlTurnOn(setBestCueAngle: true);
        InGameUI.Instant?.NextTurn();
        ShotRecordManager.Instant.NextTurn();
        ChangeMatchState(MatchState.ShotWait);
        if (isCurrTurnAIPlayer) (Computer ??= new PlayerAI(this)).NextTurn();
        if (isMyTurn) InGameWinPrize.Instant?.ShowBankShotNotify();
        ShowRule();
        ShowFinishRule();
        if (changesHands || isRaceMatch) JukeBox.Instant.Play("YOUR_TURN", false, 0.9f);
    }

    protected override void OnState(MatchState state)
    {
        base.OnState(state);
        switch (state)
        {
            case MatchState.BallRandomRollWait: BeginRollWait(); break;
            case MatchState.Start:
                SetPlayerUIData();
                // The first shot can be taken back, too.
                if (Replay == null) KeepLayout();
                break;
            case MatchState.ShotResultWait: TakeLayout(); break;
            case MatchState.Shot:
                ForgetLayout();
                snapshots.Strike(practice?.Next);
                practice?.CueShot();
                stage?.CueShot();
                GetCurrTurnPlayer()?.SetPlayTurn(PlayTurn.TurnShot);
                HideShotControls();
                BeginWatch();
                break;
        }
    }

    /// <summary>4-ball: whether the player has all the points, and needs one three-cushion shot to win.</summary>
    public override bool isMode4Ball3CushionFinish(int playerIndex) => !isExerciseMatch && IsFourBall
        && MatchHelper.Is3CushionEnd() && players[playerIndex].CushionScore >= MatchHelper.GetGoalScore();

    public override bool isNetReconnectPossible =>
        GetMatchState is not (MatchState.BallRandomRollWait or MatchState.BallRandomRoll or MatchState.Shot);
}

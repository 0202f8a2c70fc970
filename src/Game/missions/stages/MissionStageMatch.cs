namespace Felthaven.Game.Missions.Stages;

/// <summary>
/// One player and a mission stage, wave by wave. The shots are judged here; the server counts what they cost, and says whether the stage
/// goes on. Without a line to it all is decided here, and nothing is won.
/// </summary>
public sealed partial class MissionStageMatch
{
    /// <summary>Nobody is in a hurry but for the clock of a wave.</summary>
    const float TurnTime = 100_000;

    const float AnswerTime = 30;

    /// <summary>By this number the server tells stages from practices.</summary>
    const int SingleGame = 10;

    readonly Question<rs_step_mission_stage> beginning, reporting, paying;
    readonly SoloSeat seat;
    readonly Cushion3Match match;
    readonly ElapsedTimer networkTimer = new();
    readonly bool isNetworkMode = NetworkSession.isConnected;
    readonly BS_MISSIONSTAGE? stageinfo = GlobalGameData.Instant.missionStageInfo;
    State state;

    /// <summary>What the next turn begins with; none is due without it.</summary>
    Turn turn;

    public MissionStageMatch(Cushion3Match match)
    {
        this.match = match;
        Instant = this;
        beginning = new(this);
        // The server's word on the seat tells what it has counted.
        reporting = new(this) { IfLost = Question.LoginTells };
        paying = new(this) { Covers = true, IfLost = Question.LoginTells };
        Listen();
        seat = new SoloSeat(SingleGame, StageId);
    }

    enum State
    {
        Start,

        /// <summary>The server hasn't heard yet that somebody plays. It would take balls for rolling that rest here already.</summary>
        Entry,
        Match,

        /// <summary>The server has heard of a wave's end.</summary>
        Reply,

        /// <summary>The player is asked whether he pays for more tries.</summary>
        Question,

        /// <summary>He pays.</summary>
        Payment,
        GameOut,
    }

    enum Turn
    {
        None,

        /// <summary>Another table: the cue is as it was at the beginning.</summary>
        New,

        /// <summary>The cue stays as it was, so that a shot can be played once more with a small change.</summary>
        Again,
    }

    /// <summary>Null outside a stage.</summary>
    public static MissionStageMatch? Instant { get; private set; }

    /// <summary>Null where it could not be loaded.</summary>
    public MissionStageData? StageData { get; private set; }

    /// <summary>Seconds of the wave that are left.</summary>
    public float GetRemainTime => Math.Max(0, StageData?.GetRemainTime ?? 0);

    public MissionAim Aim => StageData?.CurrentWave is { } wave
        ? new MissionAim(wave is { showsAngle: true, Answer: not null }, wave.aimball, StageTable.GetAimCushionPos(wave.aimcushion))
        : MissionAim.None;

    int Group => stageinfo?.missionGroup ?? 0;

    int StageId => (stageinfo?.index ?? 0) & ushort.MaxValue;

    int WaveNumber => (StageData?.GetWaveIndex ?? 0) + 1;

    public void OnExit()
    {
        StopListening();
        if (Instant == this) Instant = null;
        foreach (Question question in (ReadOnlySpan<Question>)[beginning, reporting, paying]) question.End();
        seat.Leave();
    }

    /// <summary>Rests while a menu is open, or a hint; the player's time does so, too.</summary>
    public void UpdateFrame(float elapsed)
    {
        if (state == State.Match) StageData!.CountTime(elapsed);
        switch (state)
        {
            case State.Start: LoadStage(); break;
            case State.Match when match.GetMatchState is not (MatchState.Shot or MatchState.ShotResultWait) && StageData!.IsTimeOver: LoseTime(); break;
            case State.Match when turn != Turn.None: BeginTurn(); break;
            case State.Entry or State.Reply: CheckNetworkTimeout(elapsed); break;
            case State.Question when offerWaits: OfferRetry(); break;
            case State.GameOut when NotifyDisplayUI.Instant?.isGameOutReady() != false: Leave(); break;
        }
    }

    public void CueShot()
    {
        StageData!.StartShot();
        UpdateTopHud();
    }

    /// <summary>All balls rest.</summary>
    public void TurnEnd(Rule3CushionType result)
    {
        int points = match.PointsOf(result);
        bool passed = StageData!.Judge(points, match.Analyser);
        if (!passed) Cushion3Match.TellFault(points < 1 ? match.Lack() : StageData.GetFault(match.Analyser));
        if (StageData.CurrentWave is { freeplay: true })
        {
            match.GetPlayer(0)!.AddCushionScore(Math.Max(0, points));
            if (!passed && !StageData.IsMissionFail)
            {
                turn = Turn.New;
                return;
            }
        }

        EndWave(passed);
    }

    void LoadStage()
    {
        StageData = stageinfo == null ? null : MissionStageData.Create(stageinfo);
        if (StageData == null)
        {
            state = State.Question;
            TellTrouble(Say.TheStageCouldNotBeStarted);
            return;
        }

        InGameWinPrize.Instant?.ShowWinPrize(false);
        match.ChangeMatchState(MatchState.Start);
        state = State.Match;
        ShowWave();
        if (!isNetworkMode) return;
        state = State.Entry;
        networkTimer.StartTimer(AnswerTime);
        beginning.On_rq_step_mission_stage(Group, StageId, 0, 0);
    }

    /// <summary>A wave's balls lie there, and the player reads its number.</summary>
    void ShowWave()
    {
        LayOut();
        match.GetPlayer(0)!.SetCushionScore(0);
        NotifyDisplayUI.Instant?.SingleNextWave(WaveNumber);
        UpdateTopHud();
        turn = Turn.New;
    }

    void LayOut()
    {
        StageData!.Start();
        shots.Clear();
    }

    void BeginTurn()
    {
        match.BeginTry(TurnTime, isNew: turn == Turn.New);
        if (turn == Turn.New) StageTable.SetCueInput(StageData!.CurrentWave!);
        turn = Turn.None;
    }

    void LoseTime()
    {
        turn = Turn.None;
        match.EndTry();
        Cushion3Match.TellFault(Texts.Get(Say.TimeIsUp));
        EndWave(passed: false);
    }

    void EndWave(bool passed)
    {
        if (isNetworkMode)
        {
            state = State.Reply;
            isPassed = passed;
            Report();
        }
        else if (passed) Advance();
        else if (StageData!.IsMissionFail) End(success: false);
        else TryAgain();
    }

    void Advance()
    {
        StageData!.MoveWave(StageData.GetWaveIndex + 1);
        if (StageData.EndOf) End(success: true);
        else ShowWave();
    }

    /// <summary>The balls go back to where they lay.</summary>
    void TryAgain()
    {
        NotifyDisplayUI.Instant?.SingleFail();
        LayOut();
        UpdateTopHud();
        turn = Turn.Again;
    }

    void End(bool success)
    {
        state = State.GameOut;
        UpdateTopHud();
        NotifyDisplayUI.Instant?.MissionComplete(success);
    }

    static void Leave() => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);

    void UpdateTopHud()
    {
        if (StageData is not { } stage) return;
        InGameSingleMissionUI.Instant?.Show(stage);
        InGameWinPrize.Instant?.ShowMatchTime(stage.HasTimeLimit);
        if (InGameUI.Instant?.GetPlayerUIComponent(0) is not { } panel) return;
        panel.SetSingleFreePlayMode(stage.CurrentWave is { freeplay: true });
        panel.SetSingleWave($"{Texts.Get(Say.Wave)} {Math.Min(WaveNumber, stage.GetWaveCount)}/{stage.GetWaveCount}");
    }
}

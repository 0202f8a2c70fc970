namespace Felthaven.Game.Missions.Stages;

/// <summary>
/// A mission stage, played wave by wave. The shots are judged here; the server counts tries and time, and decides whether the stage goes
/// on. If it begins without a connection, everything is decided here, and there is nothing to win.
/// </summary>
public sealed partial class MissionStageMatch
{
    /// <summary>Practically endless: only a wave can have a time limit.</summary>
    const float TurnTime = 100_000;

    const float AnswerTime = 30;

    /// <summary>By this number the server tells stages from practices.</summary>
    const int SingleGame = 10;

    readonly ServerCall<rs_step_mission_stage> beginning, reporting, paying;
    readonly SoloSeat seat;
    readonly Cushion3Match match;
    readonly ElapsedTimer networkTimer = new();
    readonly bool isNetworkMode = NetworkSession.isConnected;
    readonly BS_MISSIONSTAGE? stageinfo = GlobalGameData.Instant.missionStageInfo;
    State state;

    /// <summary>How the next turn begins; None if no turn is due.</summary>
    Turn turn;

    public MissionStageMatch(Cushion3Match match)
    {
        this.match = match;
        Instant = this;
        beginning = new(this);
        // These aren't sent again by themselves after a lost connection: OnSeat first learns what the server has counted.
        reporting = new(this) { IfLost = ServerCall.LoginShowsResult };
        paying = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult };
        Listen();
        seat = new SoloSeat(SingleGame, StageId);
    }

    enum State
    {
        Start,

        /// <summary>
        /// Waits until the server has begun the stage, too. If the player could shoot sooner, the balls would rest here while they still
        /// roll by the server's clock.
        /// </summary>
        Entry,
        Match,

        /// <summary>Waits for the server's answer to the end of a wave.</summary>
        Reply,

        /// <summary>Waits for the player's answer to a box, such as the offer of more tries.</summary>
        Question,

        /// <summary>Waits for the server's answer to the payment.</summary>
        Payment,
        GameOut,
    }

    enum Turn
    {
        None,

        /// <summary>The balls lie elsewhere than before, so cue and spin are set anew.</summary>
        New,

        /// <summary>The cue stays as it was, so that a shot can be played once more with a small change.</summary>
        Again,
    }

    /// <summary>Null outside a stage.</summary>
    public static MissionStageMatch? Instant { get; private set; }

    /// <summary>Null before the stage is loaded, and if that fails.</summary>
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
        foreach (ServerCall call in (ReadOnlySpan<ServerCall>)[beginning, reporting, paying]) call.End();
        seat.Leave();
    }

    /// <summary>Isn't called while a menu or a hint is open, so the wave's time stands still as well.</summary>
    public void UpdateFrame(float elapsed)
    {
        if (state == State.Match) StageData!.CountTime(elapsed);
        switch (state)
        {
            case State.Start: LoadStage(); break;
            case State.Match when match.GetMatchState is not (MatchState.Shot or MatchState.ShotResultWait) && StageData!.IsTimeOver:
                LoseTime();
                break;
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

    /// <summary>Called when the result of a shot is known. In free play its points show at once, while the balls still roll.</summary>
    public void Count(Rule3CushionType result)
    {
        if (StageData!.CurrentWave is { freeplay: true }) match.GetPlayer(0)!.AddCushionScore(Math.Max(0, match.PointsOf(result)));
    }

    /// <summary>Called when all balls have come to rest.</summary>
    public void TurnEnd(Rule3CushionType result)
    {
        int points = match.PointsOf(result);
        bool passed = StageData!.Judge(points, match.Analyser);
        if (!passed) Cushion3Match.ShowFault(points < 1 ? match.Lack() : StageData.GetFault(match.Analyser));
        if (StageData.CurrentWave is { freeplay: true } && !passed && !StageData.IsMissionFail) turn = Turn.New;
        else EndWave(passed);
    }

    void LoadStage()
    {
        StageData = stageinfo == null ? null : MissionStageData.Create(stageinfo);
        if (StageData == null)
        {
            state = State.Question;
            ShowError(Say.TheStageCouldNotBeStarted);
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

    /// <summary>Lays out the wave's balls and shows its number.</summary>
    void ShowWave()
    {
        LayOut();
        Player player = match.GetPlayer(0)!;
        player.SetCushionScore(0);
        player.cushionBall = (Ball3CushionType)StageData!.CurrentWave!.cueball;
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
        Cushion3Match.ShowFault(Texts.Get(Say.TimeIsUp));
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

    /// <summary>Puts the balls back for another try.</summary>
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

using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Shots.Records;

/// <summary>
/// Plays a stored shot again: puts the table back, names the shooter, draws the cue back and strikes. The balls then roll as they did
/// before. The match advances the replay.
/// </summary>
public sealed class VideoReplay(RunningMatch match, KeepShot stored)
{
    public enum ReplayState
    {
        Init = 0,
        Start = 1,
        StartEffDelay = 2,

        /// <summary>A banner names the shooter.</summary>
        StartEff = 3,
        ShotPower = 4,
        ShotWait = 5,

        /// <summary>The balls roll.</summary>
        Shot = 6,
        FinishWait = 7,
        Finish = 8,
    }

    const float BeforeBanner = 0.5f, Banner = 2f;

    /// <summary>How far the cue is drawn back in a second, in units of the power bar.</summary>
    const float PullSpeed = 300f;

    /// <summary>Results of the shot that are still to be shown, with the seconds until then.</summary>
    readonly List<(float Delay, Action Show)> events = [];
    readonly ElapsedTimer stateTimer = new();
    readonly CueInfo[] cues = [stored.player1.Take(), stored.player2.Take()];
    float cuePowerOffset;

    public ReplayState State { get; private set; }

    LiveShotData Shot => stored.currShot!;
    PlayedShot Stroke => Shot.shotData!;

    /// <summary>The rule of the room in which the shot was played. The room itself may no longer exist.</summary>
    public BS_DATA.EGAME_ROOM_RULE1 Rule => stored.roomRule;

    /// <summary>How many points were needed to win.</summary>
    public int Goal => stored.goalScore;

    /// <summary>How many seconds the match was to last; 0 for no limit. The room may have another limit by now.</summary>
    public float MatchTime => Shot.matchData.totMatchTime;

    /// <summary>The name of the player who stored the shot; empty if they had none yet.</summary>
    public string OwnerName => stored.ownerNickName;

    /// <summary>The cue that the player at this seat had used.</summary>
    public CueInfo CueOf(Player? player) => cues[player?.arrayIndex == 1 ? 1 : 0];

    /// <summary>
    /// The serial number that gives a player of a stored practice their face. The shooter has the face of the player who stored the shot.
    /// </summary>
    public long FaceOf(Player player) => Shot.matchData.mySerialID + (player == match.GetCurrTurnPlayer() ? 0 : 1);

    /// <summary>Opens a table that shows the shot.</summary>
    public static void Watch(KeepShot shot)
    {
        GlobalGameData game = GlobalGameData.Instant;
        (game.CurrentRoomIndex, game.gameMode, game.matchType) = (shot.roomIndex, shot.gameMode, shot.matchType);
        NetData.Instant.MatchEntryFee = shot.matchEntryFee;
        NetData.Instant.ResetChampionMatchInfo();
        ShotRecordManager.Instant.Replay = shot;
        game.videoReplay = true;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
    }

    /// <summary>Returns to the lobby, when the shot is over or the player has seen enough.</summary>
    public static void Leave() => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);

    public void UpdateFrame(float elapsed)
    {
        UpdateState(elapsed);
        UpdateEvents(elapsed);
    }

    /// <summary>
    /// Called when the result of a carom shot is known, often while the balls still roll: points, money and skills show soon after.
    /// </summary>
    public void SendMatchScore()
    {
        KeepShotAfterEvent after = Shot.shotAfterEvent;
        if (after.scoreEvent is { } score) events.Add((0.25f, () => match.SetScore(score.SerialID, score.Points)));
        if (after.moneyEvent is { } money)
        {
            events.Add((0.2f, () => match.SetTableAndTakeMoney(
                money.SerialID, money.Score, money.TableMoney, money.TakeMoney, money.OtherMoney, money.ChangeMoney)));
        }

        if (after.skillEvent is { } skills) events.Add((0.25f, () => ShowSkills(skills)));
    }

    /// <summary>Called when all balls have come to rest.</summary>
    public void SendShotResult() => ChangeState(ReplayState.FinishWait);

    void UpdateState(float elapsed)
    {
        switch (State)
        {
            case ReplayState.Init: ChangeState(ReplayState.Start); break;
            case ReplayState.Start: ChangeState(ReplayState.StartEffDelay); break;
            case ReplayState.StartEffDelay or ReplayState.StartEff or ReplayState.ShotWait or ReplayState.FinishWait:
                stateTimer.UpdateFrame(elapsed);
                if (stateTimer.isFinish) ChangeState(State + 1);
                break;
            case ReplayState.ShotPower: Pull(elapsed); break;
        }
    }

    /// <summary>Draws the cue back to the recorded power, or to the end of the power bar if that is too short.</summary>
    void Pull(float elapsed)
    {
        double reached = CuePowerUI.Instant?.VideoReplayOffsetY(cuePowerOffset, Stroke.CuePower) ?? 1;
        if (Stroke.CuePower <= reached || -cuePowerOffset >= CuePowerUI.MAX_SLIDE_VALUE) ChangeState(ReplayState.ShotWait);
        cuePowerOffset -= PullSpeed * elapsed;
    }

    void ChangeState(ReplayState state)
    {
        switch (state)
        {
            case ReplayState.Start: LayOut(); break;
            case ReplayState.StartEffDelay: stateTimer.StartTimer(BeforeBanner); break;
            case ReplayState.StartEff:
                ShowShooter();
                stateTimer.StartTimer(Banner);
                break;
            case ReplayState.ShotWait: stateTimer.StartTimer(Stage.Random.Fraction(0.3f, 1f)); break;
            case ReplayState.Shot: CueShot(); break;
            case ReplayState.FinishWait: stateTimer.StartTimer(Discipline.Current.TimeToLook); break;
            case ReplayState.Finish: Leave(); break;
        }

        State = state;
    }

    void LayOut()
    {
        GameManager table = GameManager.Instant!;
        table.IsReplaying = true;
        match.Restore(Shot);
        Shot.LayOut(table);
        table.SetSpinUIValue(Stroke.SpinUIX, Stroke.SpinUIY);
        table.SetSpinValue(Stroke.SpinX, Stroke.SpinY);
        CueController.Instant?.VideoReplayCueAngle(-Stroke.CueAngle);
        CueController.Instant?.TurnOn();
        CuePowerUI.Instant?.TurnOn();
    }

    void ShowShooter()
    {
        Player? shooter = match.GetCurrTurnPlayer();
        RecordedCue side = shooter?.arrayIndex == 1 ? stored.player2 : stored.player1;
        InGameUI.Instant?.ShowVideoShotEffect(side.Character, MatchHelper.NameOf(shooter));
    }

    void CueShot()
    {
        GameManager table = GameManager.Instant!;
        // Drawing the cue back has changed some of the stroke's values on the table.
        Stroke.HoldCue(table);
        CueStrike.Play(table, Stroke.CuePower, Stroke.Speed);
        int luck = Shot.shotAfterEvent.afterLuckyGauge;
        if (luck >= 0) events.Add((0.2f, () => match.GetCurrTurnPlayer()?.luckyGauge = luck));
    }

    void ShowSkills(KeepShotAfterEvent.Skills skills)
    {
        if (InGameUI.Instant is not { } display) return;
        if (match.GetPlayerFromSerialID(skills.SerialID) is { } player) display.GetPlayerUIComponent(player.arrayIndex).ActiveSkill();
        display.ActiveSkill([.. skills.Characters], [.. skills.Levels]);
    }

    void UpdateEvents(float elapsed)
    {
        for (int i = events.Count - 1; i >= 0; i--)
        {
            (float delay, Action show) = events[i];
            events[i] = (delay - elapsed, show);
            if (delay > elapsed) continue;
            events.RemoveAt(i);
            show();
        }
    }
}

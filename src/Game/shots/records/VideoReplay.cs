using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Shots.Records;

/// <summary>
/// Plays a stored shot again: the table as it was, who shoots, the cue that draws back, and the same stroke. The balls do the rest, as
/// they did then. Its match advances it.
/// </summary>
public sealed class VideoReplay(RunningMatch match, KeepShot stored)
{
    public enum ReplayState
    {
        Init = 0,
        Start = 1,
        StartEffDelay = 2,

        /// <summary>One reads whose shot it is.</summary>
        StartEff = 3,
        ShotPower = 4,
        ShotWait = 5,

        /// <summary>Balls roll.</summary>
        Shot = 6,
        FinishWait = 7,
        Finish = 8,
    }

    const float BeforeBanner = 0.5f, Banner = 2f;

    /// <summary>Units of the power bar in a second.</summary>
    const float PullSpeed = 300f;

    /// <summary>What has come of the shot, each at its moment.</summary>
    readonly List<(float Delay, Action Show)> events = [];
    readonly ElapsedTimer stateTimer = new();
    readonly CueInfo[] cues = [stored.player1.Take(), stored.player2.Take()];
    float cuePowerOffset;

    public ReplayState State { get; private set; }

    LiveShotData Shot => stored.currShot!;
    PlayedShot Stroke => Shot.shotData!;

    /// <summary>Of the room, which may be gone by now.</summary>
    public BS_DATA.EGAME_ROOM_RULE1 Rule => stored.roomRule;

    /// <summary>Points that would have won.</summary>
    public int Goal => stored.goalScore;

    /// <summary>What the player at this seat had played with.</summary>
    public CueInfo CueOf(Player? player) => cues[player?.arrayIndex == 1 ? 1 : 0];

    /// <summary>To the table where one sees it.</summary>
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

    /// <summary>The player has seen enough, or all.</summary>
    public static void Leave() => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);

    public void UpdateFrame(float elapsed)
    {
        UpdateState(elapsed);
        UpdateEvents(elapsed);
    }

    /// <summary>Points are made while the balls still roll.</summary>
    public void SendMatchScore()
    {
        KeepShotAfterEvent told = Shot.shotAfterEvent;
        if (told.scoreEvent is { } score) events.Add((0.25f, () => match.SetScore(score.SerialID, score.Points)));
        if (told.moneyEvent is { } money)
        {
            events.Add((0.2f, () => match.SetTableAndTakeMoney(
                money.SerialID, money.Score, money.TableMoney, money.TakeMoney, money.OtherMoney, money.ChangeMoney)));
        }

        if (told.skillEvent is { } skills) events.Add((0.25f, () => ShowSkills(skills)));
    }

    /// <summary>All balls rest.</summary>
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

    /// <summary>A bar can be too short for the recorded power; then its end is far enough.</summary>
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
        // Two who practise at one machine have no names of their own.
        string name = match.isExerciseMatch && stored.ownerNickName != "" ? stored.ownerNickName : shooter?.nickName ?? "";
        InGameUI.Instant?.ShowVideoShotEffect(side.Character, name);
    }

    void CueShot()
    {
        GameManager table = GameManager.Instant!;
        // The picture of the cue has touched some of it.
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

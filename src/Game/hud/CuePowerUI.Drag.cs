using Felthaven.Game.Hud.Look;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Hud;

/// <summary>Pulling the power bar, and the shot when the player lets go.</summary>
public sealed partial class CuePowerUI
{
    /// <summary>Letting go this far to the right of the rail, or further, cancels the shot.</summary>
    const float CancelX = 120f;

    /// <summary>
    /// A click of the right mouse button must never shoot, even if the hand slips. So with this button, the first units of a pull don't
    /// count, and it has to last some time, in seconds.
    /// </summary>
    const float Slip = 8f, SlipTime = 0.15f;

    /// <summary>The shortest way of the mouse, in units, for a full pull. With less, players couldn't measure the power.</summary>
    const float ShortestWay = 30f;

    /// <summary>Breaks are turned by up to this many degrees, so that no two are alike.</summary>
    const float BreakScatter = 0.1f;

    /// <summary>The step that is reported to the server when a new player shoots.</summary>
    const int ShotStep = 12;

    readonly ElapsedTimer sendNetTimer = new();
    Vector2 dragStartLocalPos;
    float dragStartTime;

    /// <summary>How far the ball moves for each unit that the finger or the mouse does.</summary>
    float gear;

    /// <summary>Whether the current pull began when the player was allowed to shoot.</summary>
    bool cueDragEnable;
    bool cueDragInputValid = true;
    bool powerDrag;

    /// <summary>Also true for a drag that can't become a shot.</summary>
    public bool isPowerDrag() => powerDrag;

    bool CanPull =>
        cueDragEnable && MatchHelper.isMyTurn() && State == CuePowerState.Idle && RaceShotBack.Instant is not { IsAsking: true };

    public void OnCueDragStart()
    {
        if (MatchHelper.isVideoReplay() || IsTooEarly) return;
        // In practice the balls stand still while the match's menu is open, so pulling the cue closes it.
        PauseUI.Instant?.Hide();
        guide.On = false;
        if (!MatchHelper.isMyTurn() || State != CuePowerState.Idle) return;
        if (MatchHelper.IsCallDue())
        {
            RuleCallMarkUI.Instant?.Remind();
            return;
        }

        currOffsetY = cuePower = 0;
        cueDragInputValid = true;
        (dragStartLocalPos, dragStartTime, gear) = (FingerPlace(), Clock.Game, 1f);
        if (Pointer.IsRightButton) BeginOverTable();
        cueDragEnable = true;
        sendNetTimer.StartTimer(PAM.Instant.NetCueMoveSyncTime);
    }

    public void OnCueDrag()
    {
        powerDrag = true;
        if (MatchHelper.isVideoReplay() || IsTooEarly || !CanPull) return;
        Vector2 place = FingerPlace();
        currOffsetY = Math.Clamp((place.Y - dragStartLocalPos.Y) * gear, -GetMaxSlideValue(), 0f);
        SetPower(CalcCuePower());
        cueDragInputValid = Pointer.IsRightButton || place.X < CancelX;
    }

    public void OnCueDragEnd()
    {
        powerDrag = false;
        if (MatchHelper.isVideoReplay()) return;
        if (Pointer.IsRightButton && Clock.Game - dragStartTime < SlipTime) currOffsetY = 0;
        guide.On = MatchHelper.isTutorialMode() && !IsTooEarly && currOffsetY == 0;
        if (IsTooEarly || !CanPull || currOffsetY == 0 || !cueDragInputValid)
        {
            CuePowerReset();
            return;
        }

        // Mission stages have no time limit for a turn.
        MatchType type = GlobalGameData.Instant.matchType;
        bool timeCounts = type is not (MatchType.EventMissionEdit or MatchType.EventMission or MatchType.MissionStage);
        if (timeCounts && MatchHelper.GetCurrTurnPlayer() is { } shooter && shooter.isTimeOut()) return;
        if (GameManager.Instant is { } table) Shoot(table);
    }

    /// <summary>Cancels the pull: the cue returns without a shot. False if nobody is pulling.</summary>
    public bool TakeBack()
    {
        if (!powerDrag) return false;
        Pointer.LetGo();
        powerDrag = false;
        CuePowerReset();
        return true;
    }

    /// <summary>
    /// Begins a pull with the right mouse button. Near the lower edge of the screen there is no room for the ball's whole way, so there the
    /// ball runs ahead of the mouse.
    /// </summary>
    void BeginOverTable()
    {
        dragStartLocalPos.Y -= Slip;
        float room = Pointer.Position.Y / Screen.PixelsPerUnit / PowerRail.Stretch - 2f * Slip;
        gear = GetMaxSlideValue() / Math.Clamp(room, ShortestWay, GetMaxSlideValue());
    }

    void Shoot(GameManager table)
    {
        bool breakShot = MatchHelper.isBreakCueBall();
        if (breakShot) table.CueAngle(table.GetCurrentCueAngle() + Stage.Random.Fraction(-BreakScatter, BreakScatter));
        cuePower = CalcCuePower();
        // The server has to get this request before the shot: in a race it judges a shot as soon as that arrives.
        if (!MatchHelper.isExerciseMatch()) NetSendFoulGuardCheck(NetworkSession.Instant);
        PlayedShot shot = CueStrike.Play(table, cuePower, GetCueSpeed());
        if (MatchHelper.isShotClipSave()) ShotClipManager.Instant.CreateShot(shot);
        NetworkSession.Instant.On_rq_log_game_step(ShotStep);
        if (MatchHelper.isTutorialMode()) MatchHelper.IncTutorialStep();
        RecordCountBeginnerGuide();
        rail.Strike();
        ChangeCuePowerState(CuePowerState.Out);
    }

    /// <summary>Asks the server whether a character forgives a foul of this shot. The server decides by chance.</summary>
    static void NetSendFoulGuardCheck(NetworkSession session)
    {
        if (MatchHelper.isMissionStage() || MatchHelper.isCurrTurnAIPlayer()) return;
        bool race = MatchHelper.isRaceMatch() || MatchHelper.isClubRaceMatch();
        SkillGameMode where = PAM.Instant.FoulGuardGameMode;
        if (where != SkillGameMode.All && !(where == SkillGameMode.RaceMode && race)) return;
        if (MatchHelper.GetCurrTurnPlayer()?.FoulGuardInfo is { rate: > 0 }) session.On_rq_pvp_foul_guard();
    }

    void CuePowerReset()
    {
        currOffsetY = 0;
        cueDragInputValid = true;
        SetPower(0);
    }

    void SetPower(double power)
    {
        cuePower = power;
        CueController.Instant?.CuePower(power);
        GameManager.Instant?.SetCuePower(power);
        PlaceCue(power);
    }

    /// <summary>Shows the opponent how far the cue is drawn back.</summary>
    void SendPull()
    {
        if (!cueDragEnable || MatchHelper.isExerciseMatch()) return;
        sendNetTimer.UpdateFrame(Clock.FixedStep);
        if (!sendNetTimer.isFinish) return;
        NetworkSession.Instant.On_rq_pvp_shot_move_b(cuePower);
        sendNetTimer.Reset();
    }

    Vector2 FingerPlace() => (Pointer.PlaceIn(rail.Input) ?? default) * new Vector2(initLocalScale.X, initLocalScale.Y);
}

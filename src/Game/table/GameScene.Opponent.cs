using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Table;

/// <summary>Shows what the opponent does at the table. Their messages may be forged, so anything but a finite number is ignored.</summary>
public sealed partial class GameScene
{
    [Hears]
    void OnShot(rs_pvp_shot_b shot)
    {
        // While a match is being resumed, the shot is kept until the table is set up.
        if (NetData.Instant.matchRejoin == null) Play(shot);
    }

    static void Play(rs_pvp_shot_b shot)
    {
        // The server sends each shot to both players. On the shooter's own table the balls roll already, and the match no longer waits for
        // a shot.
        bool isOwn = NetData.Instant.isMySerialID(shot.userSerial) || MatchHelper.isAIPlayerFromSerialID(shot.userSerial);
        if (Match is not { } match || shot.userSerial != match.GetCurrTurnSerialID || match.GetMatchState != MatchState.ShotWait) return;
        if (!isOwn) ShowsLife();
        CueController.Instant?.NetSyncFreeBallPosFinish();
        if (!GameManager.Instant!.QueueRelayedShot(shot, match.isBreakCueBall)) return;
        CueStrike.PlaySound(GameManager.Instant);
        CueController.Instant?.CueShot();
        match.ChangeMatchState(MatchState.Shot);
    }

    [Hears]
    void OnShotResult(rs_pvp_shot_result_b message)
    {
        if (Match == null || MatchHelper.isAIPlayerFromSerialID(message.userSerial)) return;
        // The server may have gone on without this table's report, while the balls here still roll.
        if (NetData.Instant.isMySerialID(message.userSerial)) KWGameManager.Instant?.CatchUp();
        // This doesn't show that the opponent is there: if they are missing, the server sends the result in their name.
        MatchHelper.Network_rs_pvp_shot_result_b(message);
    }

    [Hears]
    void OnAim(rs_pvp_cue_move_b message)
    {
        if (IsOpponents(message.userSerial) && TryRead(message.cueDir, out double angle)) CueController.Instant?.NetSyncCueAngle(angle);
    }

    [Hears]
    void OnCut(rs_pvp_cue_move2_b message)
    {
        if (IsOpponents(message.userSerial) && TryRead(message.cueDir, out double cut)) GameManager.Instant!.SetCutShotValue(cut);
    }

    [Hears]
    void OnRaise(rs_pvp_cue_move3_b message)
    {
        if (IsOpponents(message.userSerial) && TryRead(message.cueDir, out double angle)) GameManager.Instant!.CueMasseAngle(angle);
    }

    [Hears]
    void OnSpin(rs_pvp_cue_spin_b message)
    {
        if (!IsOpponents(message.userSerial) || !TryRead(message.hitPointX, out double x) || !TryRead(message.hitPointY, out double y))
            return;
        GameManager.Instant!.SetSpinValue(x, y);
        if (TryRead(message.cuePosX, out double markX) && TryRead(message.cuePosY, out double markY))
            GameManager.Instant.SetSpinUIValue(markX, markY);
    }

    [Hears]
    void OnPull(rs_pvp_shot_move_b message)
    {
        if (IsOpponents(message.userSerial) && TryRead(message.shotMove, out double power)) CueController.Instant?.NetSyncCuePower(power);
    }

    [Hears]
    void OnBallInHand(rs_pvp_ball_inhand_b message)
    {
        if (IsOpponents(message.userSerial) && TryRead(message.ballPosX, out double x) && TryRead(message.ballPosY, out double y))
            CueController.Instant?.NetSyncFreeBallPos(x, y);
    }

    [Hears]
    void OnCall(rs_pvp_call_pocket message)
    {
        const int Pockets = 6;
        if (NetData.Instant.isMySerialID(message.userSerial) || message.callInfo is < 0 or >= Pockets || Pool is not { } match) return;
        match.NetCallPocketSelect(message.callInfo);
    }

    [Hears]
    void OnSaid(rs_pvp_send_message message)
    {
        if (MatchHelper.isAIPlayerFromSerialID(message.userSerial) || MatchHelper.isClubRaceMatch()) return;
        bool isOwn = NetData.Instant.isMySerialID(message.userSerial);
        if (!isOwn) ShowsLife();
        if (!isOwn && MatchHelper.isRaceMatch()) InGameRaceUI.Instant?.ShowChatMsg(message.userSerial, message.messageIndex);
        else InGameUI.Instant?.GetPlayerUIComponent(isOwn ? 0 : 1).ShowChatMsg(message.messageIndex);
    }

    [Hears]
    void OnBack(rs_pvp_connect message)
    {
        if (IsPerson(message.userSerial)) ShowsLife();
    }

    [Hears]
    void OnLost(rs_pvp_disconnect message)
    {
        if (!IsPerson(message.userSerial) || NotifyDisplayUI.Instant is not { } notices) return;
        if (message.watingTime < 0) notices.PlayNotifyText(NotifyDisplayUI.PlayNotifyType.OtherPlayerWait);
        // Once a race has begun, nobody has to wait for a player who is away.
        else if (!MatchHelper.isRaceMatch()) notices.PlayNotifyTextDisconnect((int)(message.watingTime / 1000));
    }

    static void ShowsLife() => NotifyDisplayUI.Instant?.RemovePlayOtherPlayerWaitText();

    /// <summary>
    /// Whether the serial is that of another player whose moves come from the server, not of a computer player for whom this game plays.
    /// </summary>
    static bool IsPerson(long serial) =>
        Match != null && !NetData.Instant.isMySerialID(serial) && !MatchHelper.isAIPlayerFromSerialID(serial);

    /// <summary>
    /// Whether the serial is that of the opponent, and they are aiming now. If so, removes the notice that they are missing.
    /// </summary>
    static bool IsOpponents(long serial)
    {
        if (!IsPerson(serial) || MatchHelper.GetCurrTurnSerialID() != serial || MatchHelper.GetMatchState() != MatchState.ShotWait)
            return false;
        ShowsLife();
        return true;
    }

    static bool TryRead(List<byte> bytes, out double number) => ShotBytes.TryUnpack(bytes, out number) && double.IsFinite(number);
}

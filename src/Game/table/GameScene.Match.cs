using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Table;

/// <summary>What the server says about the match: who plays, whose turn it is, and how it ends.</summary>
public sealed partial class GameScene
{
    const float Milliseconds = 1000f;

    static PoolMatch? Pool => RunningMatch.Current is PoolMatch { isExerciseMatch: false, Replay: null } match ? match : null;

    /// <summary>The current match against others; null in practice, missions and replays.</summary>
    static RunningMatch? Match => RunningMatch.Current is { isExerciseMatch: false, Replay: null } match ? match : null;

    [Hears]
    void OnMatchStart(rs_pvp_start message)
    {
        if (Match is not { } match) return;
        NotifyDisplayUI.Instant?.RemovePlayOtherPlayerWaitText();
        match.SeatOpponents();
        match.ChangeMatchState(MatchState.Start);
    }

    [Hears]
    void OnTurn(rs_pvp_turn_start message)
    {
        const int InHand = 1, Break = 2;
        if (Match != null) KWGameManager.Instant?.CatchUp();
        if (NetData.Instant.isMySerialID(message.userSerial) && MatchHelper.GetCurrTurnSerialID() != message.userSerial)
            NetData.Instant.HandHeldVibration();
        if (Match is Cushion3Match carom)
        {
            carom.NextTurn(
                message.userSerial, message.turnTime / Milliseconds, message.remainTime / Milliseconds,
                message.comboCount, message.suddenDeath);
            return;
        }

        if (Pool is not { } pool) return;
        if (pool.isRaceMatch) pool.SetRemainTime(message.remainTime / Milliseconds);
        pool.NextTurn(
            message.userSerial, message.ballInHand == Break, message.ballInHand == InHand,
            message.turnTime / Milliseconds, message.comboCount);
        if (pool.CurrMatchType == MatchType.AllIn) return;
        NotifyDisplayUI.Instant?.ShowComboUI(message.comboCount);
        HoleBonusUI.Instant?.CreateHoleBonusData(message.comboPocket, message.comboRewardIndex, HoleBonusUI.COMBO_AFTER_DELAY_TIME);
    }

    /// <summary>Corrects the clocks, which stood still while the window was minimised or the machine was busy.</summary>
    [Hears]
    void OnTimer(rs_update_timer message)
    {
        const int Turn = 3;
        if (message.type != Turn || Match is not { } match) return;
        (long whole, long turn) = match.isRaceMatch ? (message.time, message.typeValue) : ((long)message.typeValue, message.time);
        match.SetRemainTime(whole / Milliseconds);
        match.GetCurrTurnPlayer()?.SetPlayRemainTime(turn / Milliseconds);
    }

    [Hears]
    void OnGroup(rs_pvp_my_ball_group message)
    {
        const int Stripes = 1;
        if (Pool is not { } match) return;
        PlayBallType group = message.groupType == Stripes ? PlayBallType.StripeBall : PlayBallType.SolidBall;
        match.DecideBallGroup(NetData.Instant.GetMySerialID(), group);
        NotifyDisplayUI.Instant?.DecideBallGroup(group);
    }

    [Hears]
    void OnCaromScore(rs_pvp_match_score message)
    {
        if (Match is not Cushion3Match match) return;
        match.SetTableAndTakeMoney(
            message.userSerial, message.score, message.tableMoney, message.takeMoney, message.takenMoney, message.changeMoney);
        match.SetScore(message.userSerial, message.score);
    }

    [Hears]
    void OnPoolScore(rs_pvp_shot_precheck message)
    {
        if (Pool is not { } match) return;
        // Fouls move money, too, but only a higher score is announced.
        bool isPaid = message.changeMoney > 0 && match.GetPlayerFromSerialID(message.userSerial)?.CushionScore < message.score;
        match.SetTableAndTakeMoney(
            message.userSerial, message.score, message.tableMoney, message.takeMoney, message.takenMoney, message.changeMoney);
        match.SetScore(message.userSerial, message.score);
        if (isPaid) match.AnnounceScore(message.userSerial);
    }

    [Hears]
    void OnResult(rs_pvp_result message)
    {
        if (PlaysOnline && !MatchHelper.isRaceMatch())
            InGameUI.Instant?.ShowGameNormalResult(NetData.Instant.isMySerialID(message.winnerSerial), message.result);
    }

    [Hears]
    void OnRaceResult(rs_race_result message)
    {
        if (Match is not { isRaceMatch: true } race) return;
        race.FinishRace(message.winnerSerial, message.secondSerial);
        InGameUI.Instant?.ShowRaceResult(race.RacePlayers);
    }

    /// <summary>When a player returns to a race, this may come after the racers have taken their places.</summary>
    [Hears]
    void OnRaceScores(rs_race_match_info message)
    {
        for (int i = 0; i < message.userSerial.Count; i++) Match?.SetScore(message.userSerial[i], message.score[i]);
    }

    [Hears] void OnLeave(rs_pvp_leave message) => Match?.RemoveRacer(message.userSerial);

    [Hears] void OnSecondChance(rs_pvp_second_chance message) => RaceShotBack.Instant?.Game_rs_pvp_second_chance(message);

    [Hears]
    void OnRaceInfo(rs_race_match_sub_info message)
    {
        if (message.infoType == (int)RaceInfo.TakenBack) RaceShotBack.Instant?.Remember((int)message.param);
    }

    [Hears]
    void OnError(rs_error message)
    {
        if (MatchHelper.isRaceMatch()) RaceShotBack.Instant?.On_rs_error(message);
    }

    [Hears]
    void OnRematch(rs_pvp_rematch message)
    {
        if (PlaysOnline) InGameUI.Instant?.ShowGameNormalResult(NetData.Instant.isMySerialID(message.winnerSerial), message.result);
    }

    /// <summary>
    /// Acts on messages that may have come before this scene could listen: the match was closed or called off, or is being resumed.
    /// </summary>
    void WatchMatch()
    {
        MatchInfo info = NetData.Instant.matchInfo;
        // Once the match has begun or has a result, the lobby shows that the opponent has left.
        if (info.pvpClosed && MatchHelper.GetMatchState() <= MatchState.StartWait && !Matching1v1Model.Instant.ResultDue)
        {
            info.pvpClosed = false;
            NotifyDisplayUI.Instant?.RemovePlayOtherPlayerWaitText();
            MatchHelper.SetMatchUserGameOut();
            PauseUI.Instant?.GameStartBeforeOut();
        }

        if (info.isCalledOff)
        {
            info.isCalledOff = false;
            NotifyDisplayUI.Instant?.RemovePlayOtherPlayerWaitText();
            PauseUI.Instant?.CallOff(MissedEnd.Take());
        }

        if (NetData.Instant.matchRejoin is not { } rejoin || MatchHelper.GetMatchState() != MatchState.ShotWait) return;
        if (rejoin.disconnectWarning) NotifyDisplayUI.Instant?.PlayNotifyTextDisconnectWarning();
        NetData.Instant.matchRejoin = null;
        if (rejoin.isGuarded) Match?.GetCurrTurnPlayer()?.ActiveFoulGuard(true);
        // This shot was played while the table was still being set up.
        if (rejoin.shotProtocol is { } shot) Play(shot);
        if (InGameResultUI.Instant is { On: true }) return;
        // Otherwise the player would sit at a table where nothing happens any more, and miss the next frame.
        if (rejoin.raceResult is { } result) OnRaceResult(result);
        if (rejoin.end is { } end) InGameUI.Instant?.ShowGameNormalResult(NetData.Instant.isMySerialID(end.Winner), end.Reason);
    }
}

namespace Felthaven.Game.State;

/// <summary>Returning to a match after a lost connection or a restart of the game.</summary>
public sealed partial class NetData
{
    /// <summary>The match to which the player returns; null in a new one. The game scene clears this once the table is as it was.</summary>
    public MatchRejoinInfo? matchRejoin { get; set; }

    /// <summary>Pockets that pay more in the match to which the player returns.</summary>
    public List<MatchHoleBonusInfo> MatchHoleBonus { get; } = [];

    [Hears]
    void OnRejoinableMatch(rs_pvp_rejoinable_match message)
    {
        // The server sends 0 if there is no match. Rooms have numbers from 1 to 9999; without its room the table can't be set up again.
        matchRejoin = null;
        if (message.stageIndex is < 1 or > 9999) return;
        ResetChampionMatchInfo();
        matchRejoin = new MatchRejoinInfo { stageIndex = message.stageIndex };
        RoomUtils.SetGameInfo(message.stageIndex);
        NetworkSession.Instant.On_rq_pvp_rejoin_match();
    }

    /// <summary>Ignored if the game isn't waiting to rejoin a match any more: that match is over.</summary>
    [Hears]
    void OnRejoinMatch(rs_pvp_rejoin_match message)
    {
        if (matchRejoin is not { } match) return;
        // The player's coins already include what shots have won or lost in this match.
        AccountProfile.money.MatchHavingCoin = AccountProfile.money.Coin - message.takeMoney1;
        SetEntryFee(message.entryFee);
        TakeOpponent(message);
        pair = (message.userSerial, match.stageIndex);
        (myMatchScore, opponentMatchScore) = (message.myWinCnt, message.otherWinCnt);
        matchInfo.lastWinnerSerial = message.lastWinnerSerial;
        // The next frame of a series is racked from this seed, too.
        matchInfo.randomSeed = message.initValue;
        TakeTable(match, message);
        MatchCardInfo = new(message.myCard, message.myDroppedCard, message.otherCard, message.otherDroppedCard);
        MatchHoleBonus.Clear();
        MatchHoleBonus.AddRange(
            message.comboPocket.Zip(message.comboRewardIndex, static (pocket, reward) => new MatchHoleBonusInfo(pocket, reward)));
    }

    /// <summary>Keeps a shot that arrives while the table is still being set up.</summary>
    [Hears] void OnShot(rs_pvp_shot_b message) => matchRejoin?.shotProtocol = message;

    [Hears] void OnResult(rs_pvp_result message) => matchRejoin?.end = (message.winnerSerial, message.result);

    [Hears] void OnRaceEnd(rs_race_result message) => matchRejoin?.raceResult = message;

    [Hears] void OnNextFrame(rs_pvp_rematch message) => matchRejoin?.end = (message.winnerSerial, message.result);

    [Hears] void OnTurn(rs_pvp_turn_start message) => matchRejoin?.hasTurn = true;

    [Hears] void OnGuard(rs_pvp_foul_guard message) => matchRejoin?.isGuarded = true;

    void TakeOpponent(rs_pvp_rejoin_match message)
    {
        MatchPlayer.Begin(message.userSerial);
        MatchPlayer.nickName = message.nickname;
        MatchPlayer.profileURL = message.profile;
        MatchPlayer.grade = LowByte(message.grade);
        MatchPlayer.lv = message.lv;
        MatchPlayer.havingMoney = message.havingMoney;
        MatchPlayer.takeMyMoney = message.takeMoney2;
        MatchPlayer.aiPlayer = message.aiPlayer != 0;
        if (message.cueIndex != 0) CueModel.SetOpponentCue(message.cueIndex, message.cueGrade, message.cueLevel, message.cueAdvStat);
    }

    static void TakeTable(MatchRejoinInfo match, rs_pvp_rejoin_match message)
    {
        match.IsDescribed = true;
        match.randomSeed = message.initValue;
        match.myBall = message.myBall;
        match.ballState = message.ballState;
        match.matchState = message.matchState;
        match.turnPlayer = message.turnPlayer;
        match.matchTime = message.matchTime;
        match.turnTime = message.turnTime;
        match.remainTime = message.remainTime;
        match.pocketState = message.pocketState;
        match.tableBytePosInfo = message.tableInfo;
        match.tableByteRotInfo = message.ballDirInfo;
        match.cueBallBytePos = message.cueBallPos;
        match.comboCount = message.comboCount;
        match.tableMoney = message.tableMoney;
        match.takeMyMoney = message.takeMoney1;
        match.disconnectWarning = message.noMoreDisconn != 0;
    }
}

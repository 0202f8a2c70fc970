using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.State;

/// <summary>The match that is being played: who sits at the table, by which rule and for what.</summary>
public sealed partial class NetData
{
    bool feeTold;
    (long Opponent, int Room) pair;

    public MatchInfo matchInfo { get; private set; } = new();

    public MatchPlayerInfo MatchPlayer { get; private set; } = new();

    /// <summary>The other one has left the table.</summary>
    public bool OpponentLeft { get; set; }

    /// <summary>Null outside a champions' room.</summary>
    public ChampionMatchInfo? champMatchInfo { get; set; }

    /// <summary>Null without cards.</summary>
    public CardHands? MatchCardInfo { get; set; }

    /// <summary>New values that no player of the match has taken yet.</summary>
    public List<LuckyGauge> LuckyGaugeLists { get; } = [];

    public ClubMatchInfo ClubMatchData { get; } = new();

    /// <summary>The characters that the player takes to the table.</summary>
    public IReadOnlyList<MatchCharacter> MyCharacters =>
    [
        .. CharacterModel_Global.Instant.equipCharData.OfType<CharacterData_Global>()
            .Select(static character => new MatchCharacter(character.charIndex, character.charLevel)),
    ];

    /// <summary>Digits, in Korean with its own units.</summary>
    public string MatchPrizeMoney { get; set; } = "";

    public long MatchPrize => long.TryParse(CoinText.ReverseMoneyLimitParse(MatchPrizeMoney), out long prize) ? prize : 0;

    /// <summary>Written like all other amounts; empty where nothing can be won.</summary>
    public string MatchPrizeText => MatchPrizeMoney == "" ? "" : AmountText.ConvertNumberText(MatchPrize, isConvert: false);

    public long MatchEntryFee { get; set; }

    /// <summary>How often the two have won against each other; in a series, how many of its games.</summary>
    public int myMatchScore { get; set; }

    /// <inheritdoc cref="myMatchScore"/>
    public int opponentMatchScore { get; set; }

    /// <summary>Two who have never played before have no score, unless it is that of a series.</summary>
    public bool HasMatchScore => myMatchScore != 0 || opponentMatchScore != 0 || RoomUtils.currentGameTable is { } room && RoomUtils.IsAllIn(room);

    public void CountWin(long winner)
    {
        if (!HasMatchScore) return;
        if (isMySerialID(winner)) myMatchScore++;
        else opponentMatchScore++;
    }

    /// <summary>A recorded shot may come from a champions' room.</summary>
    public void AssionChampionMatchInfo(int rule, int targetScore) =>
        champMatchInfo = new ChampionMatchInfo { gameRoomRule1 = (EGAME_ROOM_RULE1)rule, targetScore = targetScore };

    public void ResetChampionMatchInfo() => champMatchInfo = null;

    /// <summary>What held for this match only: a champions' rule would stand over the next practice, too.</summary>
    public void LeaveTable()
    {
        matchRejoin = null;
        ResetChampionMatchInfo();
    }

    [Hears] void OnPvpReady(rs_pvp_ready message) => ResetChampionMatchInfo();

    [Hears] void OnChampMatchInfo(rs_champ_match_info message) => AssionChampionMatchInfo(message.gameRule, message.targetScore);

    /// <summary>Comes before the match, while the room is known already.</summary>
    [Hears]
    void OnPvpEntryFee(rs_pvp_entry_fee message)
    {
        AccountProfile.money.MatchHavingCoin = message.havingMoney;
        SetEntryFee(message.entryFee);
        feeTold = true;
    }

    [Hears]
    void OnPvpMatchInfo(rs_pvp_match_info_b message)
    {
        // In a series of the same two, table money and prize go on.
        bool newPair = pair != (message.userSerial, message.stageIndex);
        pair = (message.userSerial, message.stageIndex);
        GlobalGameData.Instant.CurrentRoomIndex = message.stageIndex;
        OpponentLeft = false;
        // The match to which the player could have returned was left, or ended before its table stood again.
        matchRejoin = null;
        MatchCardInfo = null;
        matchInfo.pvpClosed = matchInfo.isCalledOff = false;
        matchInfo.forfeitPrize = null;
        matchInfo.randomSeed = message.initValue;
        matchInfo.cushion3TakeMoney = matchInfo.cushion3TakenMoney = 0;
        if (newPair) matchInfo.cushion3TableMoney = 0;
        if (!feeTold && (newPair || MatchPrizeMoney == "")) TakeRoomPrize();
        feeTold = false;

        MatchPlayer.Begin(message.userSerial);
        MatchPlayer.nickName = message.nickname;
        MatchPlayer.profileURL = message.profile;
        MatchPlayer.grade = LowByte(message.grade);
        MatchPlayer.lv = message.lv;
        MatchPlayer.havingMoney = message.coin;
        MatchPlayer.takeMyMoney = 0;
        MatchPlayer.aiPlayer = message.aiPlayer != 0;
        if (MatchPlayer.aiPlayer) ComputerPlayerFace.Give(MatchPlayer);
        if (message.cueIndex != 0) CueModel.SetOpponentCue(message.cueIndex, message.cueGrade, message.cueLevel, message.cueAdvStat);
        (myMatchScore, opponentMatchScore) = (message.myWinCount, message.otherWinCount);
    }

    [Hears]
    void OnPvpCharInfo(rs_pvp_char_info message)
    {
        if (isMySerialID(message.userSerial)) return;
        MatchPlayer.SetCharacters(message.userSerial,
        [
            .. message.charIndex.Zip(message.charLevel, static (index, level) => new MatchCharacter(index, level))
                .Where(static character => character is { Index: > 0, Level: > 0 }),
        ]);
    }

    [Hears]
    void OnPvpCardList(rs_pvp_card_list message) =>
        MatchCardInfo = new(message.myRemainCard, message.myDropedCardIndex, message.otherRemainCard, message.otherDropedCardIndex);

    [Hears]
    void OnPvpLuckyGauge(rs_pvp_lucky_gauge message)
    {
        const int Thousandths = 1000;
        LuckyGaugeLists.RemoveAll(gauge => gauge.userSerialID == message.userSerial);
        LuckyGaugeLists.Add(new(message.userSerial, message.luckyGauge / Thousandths));
    }

    [Hears] void OnPvpForfeit(rs_pvp_forfeit message) => matchInfo.forfeitPrize = message.prize;

    /// <summary>The next game of a series has a rack of its own, at the server as well.</summary>
    [Hears]
    void OnPvpRematch(rs_pvp_rematch message)
    {
        matchInfo.lastWinnerSerial = message.winnerSerial;
        matchInfo.randomSeed++;
    }

    [Hears] void OnPvpClosed(rs_pvp_closed message) => matchInfo.pvpClosed = true;

    [Hears] void OnPvpCalledOff(rs_pvp_called_off message) => matchInfo.isCalledOff = true;

    [Hears] void OnPvpLeave(rs_pvp_leave message) => OpponentLeft = message.userSerial == MatchPlayer.serialID;

    /// <summary>The player may still read about a new level, and see it later.</summary>
    [Hears]
    void OnPvpReentry(rs_pvp_reentry message)
    {
        if (message.userSerial == MatchPlayer.serialID) MatchPlayer.WantsRematch = true;
    }

    [Hears] void OnPvpUnregister(rs_pvp_unregister message) => PopupManager.Instant.AllowInput();

    void ForgetMatch()
    {
        GlobalGameData.Instant.CurrentRoomIndex = 0;
        GlobalGameData.Instant.winSerialID = -1;
        matchInfo = new();
        MatchPlayer = new();
        MatchCardInfo = null;
        OpponentLeft = feeTold = false;
        pair = default;
        LuckyGaugeLists.Clear();
        MatchPrizeMoney = "";
        MatchEntryFee = myMatchScore = opponentMatchScore = 0;
        ResetChampionMatchInfo();
        MatchHoleBonus.Clear();
        ForgetGroup();
    }

    void SetEntryFee(long fee)
    {
        MatchPrizeMoney = RoomUtils.MatchPrizeMoneyParse(fee);
        MatchEntryFee = fee;
    }

    void TakeRoomPrize() =>
        MatchPrizeMoney = RoomUtils.currentGameTable is { } room ? CoinText.MoneyLimitParse(room.game_RoomPrizeGold) : "";

    /// <summary>The server packs more into a grade than the league.</summary>
    public static int LowByte(int grade) => grade & 0xFF;
}

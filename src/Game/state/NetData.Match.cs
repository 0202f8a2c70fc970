using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.State;

/// <summary>The current match: its players, its rule and its prize.</summary>
public sealed partial class NetData
{
    bool isFeeKnown;
    (long Opponent, int Room) pair;

    public MatchInfo matchInfo { get; private set; } = new();

    public MatchPlayerInfo MatchPlayer { get; private set; } = new();

    public bool OpponentLeft { get; set; }

    /// <summary>Null outside a champions' room.</summary>
    public ChampionMatchInfo? champMatchInfo { get; set; }

    /// <summary>Null or empty in rooms without cards.</summary>
    public CardHands? MatchCardInfo { get; set; }

    /// <summary>New gauge values that the match hasn't picked up yet.</summary>
    public List<LuckyGauge> LuckyGaugeLists { get; } = [];

    public ClubMatchInfo ClubMatchData { get; } = new();

    /// <summary>The characters that the player brings to a match.</summary>
    public IReadOnlyList<MatchCharacter> MyCharacters =>
    [
        .. CharacterModel_Global.Instant.equipCharData.OfType<CharacterData_Global>()
            .Select(static character => new MatchCharacter(character.charIndex, character.charLevel)),
    ];

    /// <summary>Plain digits, but large amounts in Korean have Korean units.</summary>
    public string MatchPrizeMoney { get; set; } = "";

    public long MatchPrize => long.TryParse(CoinText.ReverseMoneyLimitParse(MatchPrizeMoney), out long prize) ? prize : 0;

    /// <summary>The prize as players read it; empty until it is known.</summary>
    public string MatchPrizeText => MatchPrizeMoney == "" ? "" : AmountText.ConvertNumberText(MatchPrize, isConvert: false);

    public long MatchEntryFee { get; set; }

    /// <summary>Matches won against this opponent, from the first one through all rematches; in a series, the frames won so far.</summary>
    public int myMatchScore { get; set; }

    /// <inheritdoc cref="myMatchScore"/>
    public int opponentMatchScore { get; set; }

    /// <summary>Whether there is a score to show: always in a series, else from the first rematch on.</summary>
    public bool HasMatchScore =>
        myMatchScore != 0 || opponentMatchScore != 0 || RoomUtils.currentGameTable is { } room && RoomUtils.IsAllIn(room);

    public void CountWin(long winner)
    {
        if (!HasMatchScore) return;
        if (isMySerialID(winner)) myMatchScore++;
        else opponentMatchScore++;
    }

    public void AssionChampionMatchInfo(int rule, int targetScore) =>
        champMatchInfo = new ChampionMatchInfo { gameRoomRule1 = (EGAME_ROOM_RULE1)rule, targetScore = targetScore };

    public void ResetChampionMatchInfo() => champMatchInfo = null;

    /// <summary>Forgets what held for this match only. Otherwise the next practice would show a champions' rule.</summary>
    public void LeaveTable()
    {
        matchRejoin = null;
        ResetChampionMatchInfo();
    }

    [Hears] void OnPvpReady(rs_pvp_ready message) => ResetChampionMatchInfo();

    [Hears] void OnChampMatchInfo(rs_champ_match_info message) => AssionChampionMatchInfo(message.gameRule, message.targetScore);

    /// <summary>The server sends the fee before the match itself, when the room is already known.</summary>
    [Hears]
    void OnPvpEntryFee(rs_pvp_entry_fee message)
    {
        AccountProfile.money.MatchHavingCoin = message.havingMoney;
        SetEntryFee(message.entryFee);
        isFeeKnown = true;
        // The server only seats players who have left the last table. From now on, leaving again would cost the new match.
        matchInfo.hasLeft = false;
    }

    [Hears]
    void OnPvpMatchInfo(rs_pvp_match_info_b message)
    {
        // If the same two players meet again in the same room, prize and table money carry over.
        bool newPair = pair != (message.userSerial, message.stageIndex);
        pair = (message.userSerial, message.stageIndex);
        GlobalGameData.Instant.CurrentRoomIndex = message.stageIndex;
        OpponentLeft = false;
        // A match that the player could have rejoined is over once a new one begins.
        matchRejoin = null;
        MatchCardInfo = null;
        matchInfo.pvpClosed = matchInfo.isCalledOff = false;
        matchInfo.forfeitPrize = null;
        matchInfo.randomSeed = message.initValue;
        matchInfo.cushion3TakeMoney = matchInfo.cushion3TakenMoney = 0;
        if (newPair) matchInfo.cushion3TableMoney = 0;
        if (!isFeeKnown && (newPair || MatchPrizeMoney == "")) TakeRoomPrize();
        isFeeKnown = false;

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

    /// <summary>The next frame of a series gets a new rack. The server adds 1 to its seed, too.</summary>
    [Hears]
    void OnPvpRematch(rs_pvp_rematch message)
    {
        matchInfo.lastWinnerSerial = message.winnerSerial;
        matchInfo.randomSeed++;
    }

    [Hears] void OnPvpClosed(rs_pvp_closed message) => matchInfo.pvpClosed = true;

    [Hears] void OnPvpCalledOff(rs_pvp_called_off message) => matchInfo.isCalledOff = true;

    [Hears] void OnPvpLeave(rs_pvp_leave message) => OpponentLeft = message.userSerial == MatchPlayer.serialID;

    /// <summary>Remembers that the opponent wants a rematch: another pop-up may still cover the result.</summary>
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
        OpponentLeft = isFeeKnown = false;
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

    /// <summary>A grade without the further data that the server packs into its higher bytes.</summary>
    public static int LowByte(int grade) => grade & 0xFF;
}

/*
 * Copies the server's messages about players into the models that the rest of the game reads. The
 * player's own values go into AccountProfile, those of another player into UserInfo, and the
 * server's settings into properties of this class. Values are overwritten in place, not added up,
 * so the latest message wins. Where ReferenceManager is told of news about money or the league,
 * that comes after the copying, so that it finds the new values.
 */
namespace Felthaven.Game.State;

/// <summary>The player's money, level and record, and the profile of another player.</summary>
public sealed partial class NetData
{
    [Hears]
    void OnUserUpdate(rs_user_update message)
    {
        ProfileAccount account = AccountProfile.account;
        account.grade = LowByte(message.grade);
        account.lv = message.lv;
        account.lvExp = message.exp;
        account.expStock = message.expStock;
        ProfileMoney money = AccountProfile.money;
        money.Cash = message.cash;
        money.Coin = message.coin;
        money.PVPCoin = message.battleCoin;
        money.Crystal = message.crystal;
        money.SlotCoin = message.slotCoin;
        // Has to follow the assignments above: whatever reads the account in response would
        // otherwise see the old money and level.
        ReferenceManager.ReceivedUserUpdateData();
        GooglePlay.SendCurrentLevel();
    }

    [Hears]
    void OnUserInfo(rs_user_info message)
    {
        // The same message serves for both cases, and only the serial number tells whose record it
        // is.
        if (isMySerialID(message.userSerial)) TakeOwnRecord(message);
        else TakeOtherPlayer(message);
    }

    /// <summary>Corrects negative ranks in the message itself, since later handlers read them, too.</summary>
    [Hears]
    void OnLeagueStatus(rs_my_league_status message)
    {
        // A rank of -1 becomes 0 here, before the account takes its copy below, so message and
        // account agree.
        message.rank = Math.Max(0, message.rank);
        message.rankRate = Math.Max(0, message.rankRate);
        ProfileAccount account = AccountProfile.account;
        account.grade = LowByte(message.grade);
        account.myRank = message.rank;
        account.rankRate = message.rankRate;
        ReferenceManager.ReceivedMyLeagueData();
    }

    [Hears] void OnLocation(rs_set_location message) => AccountProfile.account.location = message.location;

    /// <summary>
    /// Doesn't touch the level in the account, which OnUserUpdate sets from its own message.
    /// </summary>
    [Hears]
    void OnLevelUp(rs_level_up message)
    {
        LevelupPopupModel.Instant.GainNewLevel(message.level);
        ReferenceManager.ReceivedNewLevelData(message.level);
        // Only a message that names level 3 itself counts; one for level 4 reports nothing.
        if (message.level == 3) FirebaseManager.Report(Milestone.ThirdLevel);
    }

    [Hears]
    void OnServerFeatures(rs_server_features message)
    {
        const int Thousandths = 1000;
        DisassembleCost = message.dectrCost;
        // The rate comes in thousandths: 250 becomes 0.25.
        DisassembleReturnRate = message.dectrRate * 0.001f;
        DisassembleSmallCard = [.. message.dectrExpMateCount1];
        DisassembleMidCard = [.. message.dectrExpMateCount2];
        // Bit i of the flag blocks entry i. A flag of 5, binary 101, blocks entries 0 and 2.
        // Entries from 4 on have no bit and are set to false.
        for (int i = 0; i < LobbyBlock.Length; i++) LobbyBlock[i] = i < 4 && (message.stageFlag >> i & 1) != 0;
        DisableInviteNickname = message.recommenderRegister == 1;
        ClubLeagueMaxMemberCount = message.leagueMemberCount;
        MaxLuckyGauge = message.maxLuckyGauge / Thousandths;
        // Divides as a float to keep the fraction: 1500 becomes 1.5.
        EqualCharExpRate = message.equalCharExpRate / (float)Thousandths;
        DiffCharExpRate = message.diffCharExpRate / (float)Thousandths;
        shareGoldAmount = message.shareGoldAmount;
    }

    /// <summary>
    /// Takes only the grade and the playing record. Level and money come with OnUserUpdate, the
    /// location with OnLocation.
    /// </summary>
    void TakeOwnRecord(rs_user_info message)
    {
        ProfileAccount account = AccountProfile.account;
        account.grade = LowByte(message.grade);
        account.winCnt = message.winCnt;
        account.playCnt = message.playCnt;
        account.wonPrize = message.wonPrize;
        account.consWinCnt = message.consWinCnt;
        account.inPocketCnt8Ball = message.inPocketCnt8Ball;
        account.inPocketCnt9Ball = message.inPocketCnt9Ball;
        account.successCushion = message.successCushion;
        account.totalRank = message.totalRank;
        account.bestShotCount = message.bestShotCount;
    }

    /// <summary>
    /// UserInfo is one object used again for each player looked at. A field left out here would
    /// keep the value of the player before.
    /// </summary>
    void TakeOtherPlayer(rs_user_info message)
    {
        UserInfo.serialID = message.userSerial;
        UserInfo.grade = LowByte(message.grade);
        UserInfo.lv = message.lv;
        UserInfo.profile = message.profile;
        UserInfo.nickname = message.nickname;
        UserInfo.location = message.location;
        UserInfo.winCnt = message.winCnt;
        UserInfo.playCnt = message.playCnt;
        UserInfo.wonPrize = message.wonPrize;
        UserInfo.consWinCnt = message.consWinCnt;
        UserInfo.inPocketCnt8Ball = message.inPocketCnt8Ball;
        UserInfo.inPocketCnt9Ball = message.inPocketCnt9Ball;
        UserInfo.successCushion = message.successCushion;
        UserInfo.equippedCueIndex = message.equippedCueIndex;
        UserInfo.equippedCueGrade = message.equippedCueGrade;
        UserInfo.equippedCueLvl = message.equippedCueLv;
        UserInfo.equippedCueStatLvl = message.cueAdvStat;
        UserInfo.myWinCount = message.myWinCount;
        UserInfo.myLoseCount = message.myLoseCount;
        UserInfo.totalRank = message.totalRank;
        UserInfo.guildSerial = message.guildSerial;
        UserInfo.bestShotCount = message.bestShotCount;
    }
}

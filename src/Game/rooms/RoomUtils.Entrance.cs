using static Felthaven.Core.Data.Records.BS_DATA.EGAME_ROOM_RULE1;

namespace Felthaven.Game.Rooms;

/// <summary>Whether the player may enter a room, and the groups of rooms that differ only in their stake.</summary>
public static partial class RoomUtils
{
    static ProfileMoney Money => NetData.Instant.AccountProfile.money;

    public static bool UserLvCheckToEnter(BS_GAMETABLE room) => NetData.Instant.AccountProfile.account.lv >= room.game_RoomEntranceLv;

    public static bool UserMoneyCheckToEnter(BS_GAMETABLE room) => Money.Coin >= room.game_RoomEntranceMoney;

    /// <summary>Returns true if the player can't pay, says so, and opens the shop for coins.</summary>
    public static bool IsEntranceFeeCheckFail(BS_GAMETABLE room)
    {
        bool forStakes = IsCurrentMatchCombo(room) && room.Match == MatchType.OneVSOne;
        // In a match for stakes, the player needs something to lose after paying the fee.
        if (Money.Coin >= room.game_RoomEntranceMoney * (forStakes ? 2L : 1L)) return false;
        PopupManager.Instant.AddToastMsg(null, Texts.Get(forStakes ? Say.ToPlayForStakesYouNeed : Say.YouDontHaveEnoughGold));
        ReferenceManager.ShowCoinShopPopup();
        return true;
    }

    /// <summary>Whether players choose a stake for this room. One card stands for all of its stakes.</summary>
    public static bool IsCurrentMatchCombo(BS_GAMETABLE room) => room.HasStakesToChoose;

    public static bool IsCurrentMatchComboModeExtra(int room) =>
        room is > UIDefine._8BallComboExtraStartIndex and < UIDefine._3CushionComboExtraEndIndex;

    public static bool Is3CushionChampion(BS_GAMETABLE room) => room.game_RoomRule1 == _3CUSHION_CHAMPION_RANDOM;

    public static bool IsAllIn(BS_GAMETABLE room) => room.IsAllIn;

    /// <summary>One room for each stake, the lowest first.</summary>
    public static IReadOnlyList<BS_GAMETABLE> CurrentComboStageList(BS_GAMETABLE room) => room.game_RoomRule1 switch
    {
        _3CUSHION_BETTING => TableUtil.Rooms.GameTable3Cushions_Combo,
        _8BALL_BETTING => TableUtil.Rooms.GameTable8Ball_Combo,
        _9BALL_BETTING => TableUtil.Rooms.GameTable9Ball_Combo,
        _ => [],
    };

    /// <summary>The room that stands for all stakes in the list; 0 for none.</summary>
    public static int CurrentComboStageIndex(BS_GAMETABLE room) => room.game_RoomRule1 switch
    {
        _3CUSHION_BETTING => TableUtil.Rooms._3CushionComboFirst,
        _8BALL_BETTING => TableUtil.Rooms._8BallComboFirst,
        _9BALL_BETTING => TableUtil.Rooms._9BallComboFirst,
        _ => 0,
    };

    /// <summary>
    /// Called when nobody has come to play for the chosen stake: joins the queue for the next lower stake. At the lowest, joins the same
    /// queue again. Returns false if the player can't join.
    /// </summary>
    public static bool ComboModeChangeRoom()
    {
        if (currentGameTable is not { } room) return false;
        NetworkSession.Instant.On_rq_pvp_unregister();
        IReadOnlyList<BS_GAMETABLE> stakes = CurrentComboStageList(room);
        int place = stakes.ToList().FindIndex(stake => stake.index == room.index);
        if (place < 0) return false;
        BS_GAMETABLE next = stakes[Math.Max(0, place - 1)];
        SetGameInfo(next.index);
        if (IsEntranceFeeCheckFail(next)) return false;
        PopupManager.Instant.AddToastMsg(null, Texts.Get(place == 0 ? Say.StillLookingForAnOpponent : Say.NobodyPlaysForThisStakeLooking));
        NetworkSession.Instant.On_rq_pvp_register_b(CurrentComboStageIndex(next), next.index);
        return true;
    }
}

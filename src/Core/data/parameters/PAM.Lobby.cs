/*
 * Holds the settings for rooms, matchmaking, notices and the levels that open parts of the game.
 * The values here apply until the parameter text sets others. GetContentsUnlockLevel is the way to
 * read the levels, since it checks the type before it uses it as an index into
 * ContentsUnlockLevels.
 */
namespace Felthaven.Core.Data.Parameters;

public sealed partial class PAM
{
    [Key("GAMEROOM_UNLOCK_COUNT", HasNoEffect = true)] public int GameRoomUnlockCount { get; private set; } = 3;
    [Key("ROOM_INFO_REFRESH_TIME")] public int RoomInfoRefreshTime { get; private set; } = 10;
    [Key("ALLIN_MATCH_ROOM_ENABLE")] public bool isAllInMatchRoomEnable { get; private set; } = true;
    [Key("COMBO_MATCH_ROOM_ENABLE")] public bool isComboMatchRoomEnable { get; private set; } = true;
    [Key("ONLINE_PLAYERS_COUNT_SHOW_ENABLE")] public bool isOnlinePlayerCountShowEnable { get; private set; }
    [Key("COMBOMODE_MATCHING_WAIT_TIME")] public float ComboMatchingWaitTime { get; private set; } = 10;
    /// <summary>
    /// Start and end are separate keys and both begin at 0, so the text should set them together to
    /// give a range.
    /// </summary>
    [Key("TIP_LOCALIZE_START")] public int TipLocalize_Start { get; private set; }
    [Key("TIP_LOCALIZE_END")] public int TipLocalize_End { get; private set; }
    [Key("ADD_FRIEND_NOTICE_LIMIT")] public int AddFriendNoticeLimit { get; private set; } = 3;
    [Key("ALLIN_POPUP_LIMIT_TIME")] public int AllInPopupLimitTime { get; private set; } = 60;
    [Key("REVIEW_REFRESH_DAY")] public int ReviewRefreshDay { get; private set; } = 1;
    [Key("MAX_WIN_CHEST_COUNT")] public int MaxWinChestCount { get; private set; } = 10;
    [Key("LANGUAGE_SELECT_ENABLE")] public bool isLanguageSelectEnable { get; private set; }
    [Key("TUTORIAL_EXTRA_ENABLE", HasNoEffect = true)] public bool isTutorialExtraEnable { get; private set; }
    [Key("ALL_SCROLL_MSG_TIME")] public int AllMsgTime { get; private set; } = 5;
    [Key("ALL_SCROLL_LOOP_COUNT")] public int AllLoopCount { get; private set; } = 5;
    [Key("ALL_SCROLL_LOOP_TIME")] public int AllLoopTime { get; private set; } = 10;
    /// <summary>
    /// One level for each ContentsUnlockType below End, in the order of its numbers. Since the rest
    /// is kept, a text with three levels sets Event, Ball8 and Ball9, and Cushion3, Practice and
    /// Club stay at 1. The list must not get shorter than End, or GetContentsUnlockLevel reads past
    /// it; a new type needs a new entry here. End itself and values out of range never reach the
    /// list and give 100.
    /// </summary>
    [Key("CONTENTS_UNLOCK_LEVEL", KeepsRest = true)] public int[] ContentsUnlockLevels { get; private set; } = [1, 1, 1, 1, 1, 1];

    /// <summary>Player level that opens this part of the game.</summary>
    public int GetContentsUnlockLevel(ContentsUnlockType type) =>
        type is >= ContentsUnlockType.Event and < ContentsUnlockType.End ? ContentsUnlockLevels[(int)type] : 100;
}

namespace Felthaven.Server.Requests;

/// <summary>
/// Why a request was refused, as the client numbers the reasons. For some of them it shows a text, for others it does something.
/// </summary>
public enum Refusal
{
    LevelTooLow = (int)ERROR_CMD.ERROR_LEVEL_NOT_ENOUGH,
    CoinsShort = (int)ERROR_CMD.ERROR_COIN_NOT_ENOUGH,
    DiamondsShort = (int)ERROR_CMD.ERROR_CASH_NOT_ENOUGH,
    PvpCoinsShort = (int)ERROR_CMD.ERROR_BATTLECOIN_NOT_ENOUGH,
    GoodsShort = (int)ERROR_CMD.ERROR_ITEM_NOT_EXIST,

    /// <summary>The opponent of the last match has left, so there is no rematch.</summary>
    OpponentGone = (int)ERROR_CMD.ERROR_SPOT_NOT_JOIN,
    UnknownPlayer = (int)ERROR_CMD.ERROR_INVALID_FRIEND_SERIAL,

    /// <summary>The player has as many friends as one can have.</summary>
    OwnFriendsFull = (int)ERROR_CMD.ERROR_MAX_FRIEND_LIST_USER,
    OthersFriendsFull = (int)ERROR_CMD.ERROR_MAX_FRIEND_LIST_FRIEND,
    FriendAlready = (int)ERROR_CMD.ERROR_ALREADY_FRIEND,

    /// <summary>Players can't be their own friends.</summary>
    Oneself = (int)ERROR_CMD.ERROR_CANT_INVITE_MYSELF,

    /// <summary>The player has sent this friend a present less than a day ago.</summary>
    PresentTooEarly = (int)ERROR_CMD.ERROR_PRESENT_WAITING,

    /// <summary>The goods cost real money, and no store takes any.</summary>
    NoStore = (int)ERROR_CMD.ERROR_ITEM_NOT_SELLING,
    NotOnSale = (int)ERROR_CMD.ERROR_NOT_IN_SALE_PERIOD,

    /// <summary>The mail has expired, or was opened before. The client asks for the list again.</summary>
    MailGone = (int)ERROR_CMD.ERROR_EXPIRED_POST,

    /// <summary>The other player doesn't want to be asked for friendship.</summary>
    NoRequests = (int)ERROR_CMD.ERROR_FRIEND_INVITE_DENIED,

    /// <summary>The other player has got as many friend requests today as one can get in a day.</summary>
    ManyRequests = (int)ERROR_CMD.ERROR_MANY_FRIEND_REQUESTS,

    /// <summary>The player hasn't reached this mission stage yet.</summary>
    StageClosed = (int)ERROR_CMD.ERROR_MISSIONSTAGE_INVALIDSTAGE,

    /// <summary>The player isn't at this wave of the mission stage.</summary>
    StepUnknown = (int)ERROR_CMD.ERROR_MISSIONSTAGE_INVALIDSTEP,

    /// <summary>The file of the mission stage is missing.</summary>
    StageFailed = (int)ERROR_CMD.ERROR_MISSIONSTAGE_UNKNOWN,
    ServerFailed = (int)ERROR_CMD.ERROR_UNKNOWN_ERROR,
}

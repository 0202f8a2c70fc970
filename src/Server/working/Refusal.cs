namespace Felthaven.Server.Working;

/// <summary>Why a request was refused, as the client numbers the reasons. For some of them it shows a text, for others it does something.</summary>
public enum Refusal
{
    LevelTooLow = 1,
    CoinsShort = 2,
    DiamondsShort = 3,
    PvpCoinsShort = 6,
    GoodsShort = 20,

    /// <summary>The opponent of the last match has left, so there is no rematch.</summary>
    OpponentGone = 24,
    UnknownPlayer = 38,

    /// <summary>The player has as many friends as one can have.</summary>
    OwnFriendsFull = 41,
    OthersFriendsFull = 42,
    FriendAlready = 43,

    /// <summary>Players can't be their own friends.</summary>
    Oneself = 45,

    /// <summary>The player has sent this friend a present less than a day ago.</summary>
    PresentTooEarly = 57,

    /// <summary>The goods cost real money, and no store takes any.</summary>
    NoStore = 58,
    NotOnSale = 65,

    /// <summary>The mail has expired, or was opened before. The client asks for the list again.</summary>
    MailGone = 66,

    /// <summary>The other player doesn't want to be asked for friendship.</summary>
    NoRequests = 105,

    /// <summary>The player hasn't reached this mission stage yet.</summary>
    StageClosed = 106,

    /// <summary>The player isn't at this wave of the mission stage.</summary>
    StepUnknown = 107,

    /// <summary>The file of the mission stage is missing.</summary>
    StageFailed = 108,
    ServerFailed = 1000,
}

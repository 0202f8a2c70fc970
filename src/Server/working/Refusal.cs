namespace Felthaven.Server.Working;

/// <summary>Why a request was refused, as the game knows it: for some it has a text or something to do.</summary>
public enum Refusal
{
    LevelTooLow = 1,
    CoinsShort = 2,
    DiamondsShort = 3,
    PvpCoinsShort = 6,
    GoodsShort = 20,

    /// <summary>The last opponent doesn't play any more.</summary>
    OpponentGone = 24,
    UnknownPlayer = 38,

    /// <summary>The player himself, or whom he wants for a friend, has as many as one can have.</summary>
    OwnFriendsFull = 41,
    OthersFriendsFull = 42,
    FriendAlready = 43,

    /// <summary>Nobody is his own friend.</summary>
    Oneself = 45,

    /// <summary>The friend has had one today.</summary>
    PresentTooEarly = 57,

    /// <summary>It costs real money, and there is no store that takes any.</summary>
    NoStore = 58,
    NotOnSale = 65,

    /// <summary>It has run out, or was opened before. The game asks for the list anew.</summary>
    MailGone = 66,

    /// <summary>The other one doesn't want to be asked for friendship.</summary>
    NoRequests = 105,

    /// <summary>Of the mission stages: not reached yet, not at this wave, without a file.</summary>
    StageClosed = 106,
    StepUnknown = 107,
    StageFailed = 108,
    ServerFailed = 1000,
}

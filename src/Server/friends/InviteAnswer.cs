namespace Felthaven.Server.Friends;

/// <summary>What becomes of a challenge. For each but the first the game has a sentence that names the friend.</summary>
public enum InviteAnswer
{
    /// <summary>The friend has been asked.</summary>
    Asked,

    /// <summary>Isn't here.</summary>
    Away,
    Playing,
    Declined,

    /// <summary>Lacks the level or the coins for the room.</summary>
    KeptOut,

    /// <summary>Has asked himself, and doesn't want to play any more.</summary>
    TakenBack,

    /// <summary>Has just asked for the same match himself: nobody has to be asked any more.</summary>
    Agreed,

    /// <summary>The player who hears this has asked for the match, and can't pay for it any more.</summary>
    CoinsShort,
}

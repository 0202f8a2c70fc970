namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// What a player is told about a challenge. The client has a sentence with the friend's name for each value but <see cref="Agreed"/>.
/// </summary>
public enum InviteAnswer
{
    /// <summary>The friend has been asked.</summary>
    Asked,

    /// <summary>The friend isn't online.</summary>
    Away,
    Playing,
    Declined,

    /// <summary>The friend lacks the level or the coins for the room.</summary>
    KeptOut,

    /// <summary>The friend has taken back a challenge, or the yes to one.</summary>
    TakenBack,

    /// <summary>The friend has already challenged the player to the same match. The client then accepts that challenge by itself.</summary>
    Agreed,

    /// <summary>The friend has accepted, but the player can no longer pay for the match.</summary>
    CoinsShort,

    /// <summary>The friend has already challenged the player to another match, and only that challenge counts.</summary>
    Crossed,

    /// <summary>The friend has declined many challenges by the player lately, and isn't asked for some minutes.</summary>
    AskedTooOften,
}

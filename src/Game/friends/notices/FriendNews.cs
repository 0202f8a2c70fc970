namespace Felthaven.Game.Friends.Notices;

/// <summary>Something that a friend wants, or has answered.</summary>
/// <param name="Kind">What it is.</param>
/// <param name="Player">Whom it is about.</param>
/// <param name="Lasts">Seconds after which nobody needs to know any more.</param>
public sealed record FriendNews(FriendNewsKind Kind, long Player, float Lasts = float.PositiveInfinity)
{
    /// <summary>Seconds that the server waits for the answer to a challenge.</summary>
    public const float TimeToAnswer = 60f;

    readonly float came = Clock.Game;

    public string Nickname { get; init; } = "";

    /// <summary>Where he wants to play.</summary>
    public int Room { get; init; }

    public string Text { get; init; } = "";

    /// <summary>Out of the way, until the player opens it or nobody needs to know any more; also after a match that has come between.</summary>
    public bool IsFolded { get; set; }

    public bool IsOver => Clock.Game - came > Lasts;

    public bool IsInvitation => Kind is FriendNewsKind.Invitation or FriendNewsKind.Confirmation;
}

public enum FriendNewsKind
{
    /// <summary>Asks for a match.</summary>
    Invitation,

    /// <summary>Has agreed to one, and waits.</summary>
    Confirmation,

    /// <summary>Doesn't come to one.</summary>
    Refusal,

    /// <summary>Would like to be a friend.</summary>
    Request,

    /// <summary>Is one now.</summary>
    Friendship,
}

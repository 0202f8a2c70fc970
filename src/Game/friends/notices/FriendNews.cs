namespace Felthaven.Game.Friends.Notices;

/// <summary>News from another player: a request, an answer or a new friendship.</summary>
/// <param name="Player">The other player.</param>
/// <param name="Lasts">Seconds after which the news is no longer shown.</param>
public sealed record FriendNews(FriendNewsKind Kind, long Player, float Lasts = float.PositiveInfinity)
{
    /// <summary>Seconds that the server waits for the answer to a challenge.</summary>
    public const float TimeToAnswer = 60f;

    readonly float came = Clock.Game;

    public string Nickname { get; init; } = "";

    /// <summary>The room to which the player is invited.</summary>
    public int Room { get; init; }

    public string Text { get; init; } = "";

    /// <summary>Whether the notice is folded up at the edge of the screen. It still is when the player comes back from a match.</summary>
    public bool IsFolded { get; set; }

    public bool IsOver => Clock.Game - came > Lasts;

    public bool IsInvitation => Kind is FriendNewsKind.Invitation or FriendNewsKind.Confirmation;
}

public enum FriendNewsKind
{
    /// <summary>A friend asks for a match.</summary>
    Invitation,

    /// <summary>The friend whom the player has challenged agrees, and waits.</summary>
    Confirmation,

    /// <summary>A friend doesn't come to a match.</summary>
    Refusal,

    /// <summary>Another player would like to be a friend.</summary>
    Request,

    /// <summary>Another player has become a friend.</summary>
    Friendship,
}

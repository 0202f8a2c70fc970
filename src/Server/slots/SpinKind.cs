namespace Felthaven.Server.Slots;

/// <summary>Results of a spin that a command can set.</summary>
public enum SpinKind
{
    Any,

    /// <summary>Three symbols, but no big win, and no reel that keeps the player waiting.</summary>
    Plain,

    /// <summary>A reel stops between two symbols.</summary>
    HalfLine,

    /// <summary>One reel keeps the player waiting before it stops.</summary>
    Omen,
    Big,
    Mega,
    Ultra,
    Jackpot,
}

namespace Felthaven.Server.Slots;

/// <summary>What a spin can look like, for those who want to see it now.</summary>
public enum SpinKind
{
    Any,

    /// <summary>The smallest prize.</summary>
    Plain,

    /// <summary>A reel stops between two symbols.</summary>
    HalfLine,

    /// <summary>One reel takes its time.</summary>
    Omen,
    Big,
    Mega,
    Ultra,
    Jackpot,
}

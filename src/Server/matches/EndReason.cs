namespace Felthaven.Server.Matches;

/// <summary>Why somebody has won, as the game numbers it.</summary>
public enum EndReason
{
    Played = 1,
    StayedAway = 2,
    TimeOuts = 3,
    Left = 4,

    /// <summary>Others have waited long enough for this round of their cup.</summary>
    TookTooLong = 5,

    /// <summary>They have, and his window was minimised.</summary>
    WasAway = 6,
}

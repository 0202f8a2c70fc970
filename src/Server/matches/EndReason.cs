namespace Felthaven.Server.Matches;

/// <summary>Why a player has won, as the client numbers the reasons.</summary>
public enum EndReason
{
    Played = 1,
    StayedAway = 2,
    TimeOuts = 3,
    Left = 4,

    /// <summary>Others have waited long enough for this round of their cup.</summary>
    TookTooLong = 5,

    /// <summary>Others waited too long, and the loser's window was minimised.</summary>
    WasAway = 6,
}

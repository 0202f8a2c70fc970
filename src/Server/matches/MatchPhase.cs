namespace Felthaven.Server.Matches;

/// <summary>What a match waits for.</summary>
public enum MatchPhase
{
    /// <summary>It is over, and nobody is left.</summary>
    None,

    /// <summary>Both have to say that they are ready. Nobody has paid anything yet.</summary>
    GettingReady,

    /// <summary>Both clients set up the table.</summary>
    Entering,

    /// <summary>Somebody has to shoot.</summary>
    Aiming,

    /// <summary>The clients have to report what the shot has done.</summary>
    Rolling,

    /// <summary>There is a winner; both may want to play again.</summary>
    Over,
}

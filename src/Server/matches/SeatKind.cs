namespace Felthaven.Server.Matches;

public enum SeatKind
{
    /// <summary>Plays with a game of his own.</summary>
    Person,

    /// <summary>The opponent's game plays for it.</summary>
    Computer,

    /// <summary>The server plays, and to the opponent's game it looks like a person.</summary>
    Scripted,

    /// <summary>Races against him at another table.</summary>
    Elsewhere,
}

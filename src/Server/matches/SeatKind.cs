namespace Felthaven.Server.Matches;

public enum SeatKind
{
    /// <summary>Plays with a client of their own.</summary>
    Person,

    /// <summary>The opponent's client plays for it.</summary>
    Computer,

    /// <summary>The server plays for it; to the opponent's client it looks like a person.</summary>
    Scripted,

    /// <summary>An opponent in a race, who sits at another table.</summary>
    Elsewhere,
}

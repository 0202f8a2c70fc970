namespace Felthaven.Core.Rules;

/// <summary>
/// The matches of a cup for eight, as client and server number them: four in the first round from 0 on, then the semi-finals and the final.
/// </summary>
public static class Bracket
{
    public const int Semifinals = 4, Final = 6;

    /// <summary>The match that the winner plays next. Two neighbouring matches lead to the same one.</summary>
    public static int After(int match) => Semifinals + (match / 2);
}

namespace Felthaven.Core.Rules;

/// <summary>A cup for eight, as game and server number its matches: four of the first round from 0 on, the semi-finals and the final.</summary>
public static class Bracket
{
    public const int Semifinals = 4, Final = 6;

    /// <summary>Where the winner plays next. Two neighbours lead to the same match.</summary>
    public static int After(int match) => Semifinals + (match / 2);
}

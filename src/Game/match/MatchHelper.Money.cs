namespace Felthaven.Game.Match;

public static partial class MatchHelper
{
    /// <summary>The pot on the table, where players bet.</summary>
    public static long GetTableMoney() => Match?.TableMoney ?? 0;
}

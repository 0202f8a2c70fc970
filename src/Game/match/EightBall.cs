namespace Felthaven.Game.Match;

/// <summary>What counts at 8-ball, whoever judges it.</summary>
public static class EightBall
{
    public const int CueBall = 0;
    public const int Black = 8;

    /// <summary>Object balls that have to reach a cushion on a break.</summary>
    const int BreakCushions = 4;

    // The simulation and the messages count the pockets in different orders.
    static readonly int[] gamePockets = [4, 1, 5, 2, 0, 3];
    static readonly int[] physicsPockets = [5, 2, 4, 6, 1, 3];

    /// <summary>0 to 5, from left to right, the upper row first; from the simulation's 1 to 6.</summary>
    public static int GamePocket(int physicsPocket) => gamePockets[physicsPocket - 1];

    public static int PhysicsPocket(int gamePocket) => physicsPockets[gamePocket];

    /// <summary>The black one counts with the stripes, as the server has it.</summary>
    public static PlayBallType GroupOf(int ball) => ball < Black ? PlayBallType.SolidBall : PlayBallType.StripeBall;

    public static PlayBallType Other(PlayBallType group) =>
        group == PlayBallType.SolidBall ? PlayBallType.StripeBall : PlayBallType.SolidBall;

    /// <summary>Too few balls reached a cushion. The cue ball is listed too when it met one before any ball.</summary>
    public static bool IsWeakBreak(IReadOnlyCollection<int> cushions) =>
        cushions.Count < BreakCushions || (cushions.Count == BreakCushions && cushions.Contains(CueBall));

    /// <summary>The player hit a ball first that isn't his. The black one is everybody's as long as it is on the table.</summary>
    public static bool IsWrongContact(Player player, int firstBall) =>
        firstBall == Black ? !player.Have8Ball : GroupOf(firstBall) != player.CurrPlayBallType;
}

namespace Felthaven.Game.Table.Look;

/// <summary>The order in which the parts of a table and the balls are drawn, from the pockets' insides upwards.</summary>
public static class TableQueue
{
    /// <summary>The pockets' insides and the floor of the ball return.</summary>
    public const int Below = 100;

    /// <summary>Shadows of balls that sink or lie in the return. The table covers them and these balls.</summary>
    public const int SunkShadows = 110;
    public const int SunkBalls = 120;

    public const int Bed = 200;

    /// <summary>Marks and lines on the cloth, under the balls.</summary>
    public const int Cloth = 210;

    public const int Shadows = 220;

    /// <summary>Cushions and rails, which cover the balls' shadows.</summary>
    public const int Raised = 230;

    public const int Balls = 300;

    /// <summary>
    /// For things that hover over the balls. The cue and the aim lines belong to the interface, which is drawn after the table.
    /// </summary>
    public const int Above = 400;
}

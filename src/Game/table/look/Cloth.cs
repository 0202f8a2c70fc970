namespace Felthaven.Game.Table.Look;

/// <summary>Each game mode plays on its own colour; on the table it is a step lighter than in the menus.</summary>
public static class Cloth
{
    public const string EightBall = "#0C8A62";
    public const string NineBall = "#2583BF";
    public const string ThreeCushion = "#7650D2";
    public const string FourBall = "#A04AAD";
    public const string Missions = "#D0542A";
    public const string ClubBattle = "#CC3A5E";
}

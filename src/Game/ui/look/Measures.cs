namespace Felthaven.Game.Ui.Look;

/// <summary>Distances that all screens share, in interface units.</summary>
public static class Space
{
    /// <summary>Between the screen's edge and its content.</summary>
    public const float Edge = 32;
    public const float Gap = 16;
    public const float Near = 8;
    public const float Inside = 24;
}

/// <summary>Radii of rounded corners.</summary>
public static class Corner
{
    public const float Small = 12;
    public const float Medium = 15;
    public const float Large = 18;
    public const float Card = 28;
    public const float PopUp = 36;
}

/// <summary>How high a plane stands above what it lies on.</summary>
public static class Depth
{
    public const float S = 4;
    public const float M = 5;
    public const float L = 6;
    public const float PopUp = 8;
}

// Dormant until screens that aren't 16:9 get layouts of their own instead of bars at the edges.
namespace Felthaven.Game.Dormant;

/// <summary>Finds out, once in a run, which of the known screen shapes the game's picture has.</summary>
public static class ScreenDevice
{
    public enum RatioTypes
    {
        unknown,
        r2x1,
        r3x2,
        r4x3,
        r800x480,
        r1024x600,
        r16x9,
        r16x10,
        r17x9,
        r1280x780,
        r195x90,
    }

    const float threshold = 0.07f;

    /// <summary>In the order in which they are tried: neighbours overlap, and the first one that fits counts.</summary>
    static readonly (RatioTypes Type, float Ratio)[] shapes =
    [
        (RatioTypes.r2x1, 2f), (RatioTypes.r3x2, 1.5f), (RatioTypes.r4x3, 1.33f), (RatioTypes.r1024x600, 1.7f), (RatioTypes.r16x9, 1.78f),
        (RatioTypes.r16x10, 1.6f), (RatioTypes.r800x480, 1.66f), (RatioTypes.r17x9, 1.89f), (RatioTypes.r1280x780, 1.64f),
        (RatioTypes.r195x90, 2.16f),
    ];

    static Vector2 screenSize;
    static RatioTypes ratioType;

    static ScreenDevice() => Stage.Ended += static () => (screenSize, ratioType) = (default, RatioTypes.unknown);

    public static RatioTypes RatioType => GetRatioType();

    /// <summary>How much larger than on a 16:9 screen, for which they were made, effects have to be.</summary>
    public static float FXScreenRatioMultiplier => GetRatioValue(RatioType) / GetRatioValue(RatioTypes.r16x9);

    public static RatioTypes GetRatioType()
    {
        if (ratioType == RatioTypes.unknown) ratioType = GetNearRatio(GetScreenSize());
        return ratioType;
    }

    /// <summary>The size at the first call, in pixels. A window that changes later doesn't matter: the picture keeps its shape.</summary>
    public static Vector2 GetScreenSize()
    {
        if (screenSize == default) screenSize = Screen.Size;
        return screenSize;
    }

    public static RatioTypes GetNearRatio(Vector2 ratio) =>
        Array.Find(shapes, shape => myApproximation(ratio.X / ratio.Y, shape.Ratio)).Type;

    public static bool myApproximation(float a, float b) => MathF.Abs(a - b) < threshold;

    /// <summary>Width divided by height. For 1280x780 and unknown shapes it returns 1.</summary>
    public static float GetRatioValue(RatioTypes ratioType) =>
        ratioType is RatioTypes.unknown or RatioTypes.r1280x780 ? 1f : Array.Find(shapes, shape => shape.Type == ratioType).Ratio;

    /// <summary>Width and height in the smallest whole numbers, such as 16 and 9.</summary>
    public static Vector2 GetRatioByGCD()
    {
        Vector2 size = GetScreenSize();
        int divisor = (int)BigInteger.GreatestCommonDivisor((int)size.X, (int)size.Y);
        return size.X == 0f || size.Y == 0f ? Vector2.One : size / divisor;
    }
}

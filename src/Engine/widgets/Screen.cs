using System.Numerics;

namespace Felthaven.Engine.Widgets;

/// <summary>The game's picture inside the window, in pixels; the largest 16:9 that fits. Origin at the lower left.</summary>
public static class Screen
{
    /// <summary>The interface is laid out in so many units, whatever the pixels.</summary>
    public const int UnitsWide = 1280;

    public const int UnitsHigh = 720;

    /// <summary>Units of the interface in one unit of the scene.</summary>
    public const float UnitsPerScene = 360f;

    public static int Width { get; private set; } = UnitsWide;

    public static int Height { get; private set; } = UnitsHigh;

    public static float PixelsPerUnit => Height / (float)UnitsHigh;

    public static Vector2 Size => new(Width, Height);

    /// <summary>Takes over the size of the window's picture, in pixels.</summary>
    public static void Resize(int width, int height)
    {
        if ((width, height) == (Width, Height) || width <= 0 || height <= 0) return;
        Width = width;
        Height = height;
        Resized?.Invoke();
    }

    public static event Action? Resized;

    /// <summary>Switches the window between the whole screen and its former size. Null without a window.</summary>
    public static Action? Fill { get; set; }
}

using Felthaven.Engine.Drawing;

namespace Felthaven.Engine.Widgets;

/// <summary>The sprites of the running game; set before the first scene.</summary>
public static class Look
{
    public static SpriteBook Sprites { get; set; } = SpriteBook.Empty;
}

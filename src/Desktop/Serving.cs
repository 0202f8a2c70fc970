using System.Net;
using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Services.Storage;
using Felthaven.Server;
using Felthaven.Server.Web;

namespace Felthaven.Desktop;

/// <summary>The program as a game server. It serves the pictures that this same program can draw.</summary>
static class Serving
{
    /// <summary>Pixels of the longer side at least; faces are drawn smaller than they are shown.</summary>
    const float LeastSide = 256f;

    /// <summary>Pages fill the screen, also a large one.</summary>
    const float PixelsOfUnit = 1.5f;

    public static int Run(IPAddress? address, int port, StartOptions options)
    {
        return ServerProgram.Run(address, port, options.Data ?? ServerProgram.UsersFolder, UserFolders.Shipped, MakeWebsite(), options.Patience);
    }

    public static Website MakeWebsite()
    {
        SpriteBook sprites = new(Path.Combine(UserFolders.Shipped, "sprites"));
        return new(
            File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "patch", "gamedata.zip")),
            name => Draw(sprites, name));
    }

    static byte[]? Draw(SpriteBook sprites, string name)
    {
        Vector2 size = sprites.SizeOf(name);
        if (size == default) return null;
        size *= MathF.Max(PixelsOfUnit, LeastSide / MathF.Max(size.X, size.Y));
        return sprites.Jpeg(name, (int)size.X, (int)size.Y);
    }
}

using System.Net;
using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Services.Storage;
using Felthaven.Server;
using Felthaven.Server.Web;

namespace Felthaven.Desktop;

/// <summary>Runs the program as a game server. Its website draws pictures from the game's own sprites.</summary>
static class Serving
{
    /// <summary>The least length in pixels of a picture's longer side. Faces are shown larger than they are drawn.</summary>
    const float LeastSide = 256f;

    /// <summary>Pixels for each unit of a drawing. Whole pages need more than one, since they may fill a large screen.</summary>
    const float PixelsOfUnit = 1.5f;

    public static int Run(IPAddress? address, int port, StartOptions options)
    {
        return ServerProgram.Run(
            address, port, options.Data ?? ServerProgram.UsersFolder, UserFolders.Shipped, MakeWebsite(), options.Patience);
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

using Felthaven.Engine.Drawing;
using Felthaven.Engine.Services.Storage;
using Felthaven.Server;
using Felthaven.Server.Web;

namespace Felthaven.Desktop;

/// <summary>The program as a game server. It serves the pictures that this same program can draw.</summary>
static class Serving
{
    const int PictureSize = 256;

    public static int Run(int port, StartOptions options)
    {
        return ServerProgram.Run(port, options.Data ?? ServerProgram.UsersFolder, UserFolders.Shipped, MakeWebsite(), options.Patience);
    }

    public static Website MakeWebsite()
    {
        SpriteBook sprites = new(Path.Combine(UserFolders.Shipped, "sprites"));
        return new(
            File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "patch", "gamedata.zip")),
            name => sprites.Jpeg(name, PictureSize, PictureSize));
    }
}

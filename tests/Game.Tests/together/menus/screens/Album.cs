using SkiaSharp;

namespace Felthaven.Game.Tests.Together.Menus.Screens;

/// <summary>
/// Small pictures of places, to notice when a change elsewhere spoils them. After a change on purpose, <c>PICTURES=new ./test
/// EveryPlace</c> takes those anew that differ.
/// </summary>
static class Album
{
    /// <summary>
    /// Pixels on each side of the squares that are compared by their mean colour: letters may lie a little differently on another machine.
    /// </summary>
    const int Square = 4;

    /// <summary>By how much the red, green or blue of a square may differ, of 255.</summary>
    const int Tolerance = 12;

    static readonly string root = FindRoot();

    public static string[] Places { get; } =
    [
        "characters", "club", "club-battle", "club-chat", "club-find", "club-trophies", "cue", "cup-draw", "daily", "friends", "home-full",
        "hud", "hud-carom", "level-rewards", "mail", "matching-result", "my-profile", "options", "practice", "profile", "ranking",
        "rewards", "rooms-8ball", "shop", "shop-cues", "shop-diamonds", "shots", "slots", "stages", "title",
    ];

    public static void Compare(string place, byte[] jpeg)
    {
        using SKBitmap now = SKBitmap.Decode(jpeg);
        string file = Path.Combine(root, "tests", "Game.Tests", "together", "menus", "screens", "pictures", $"{place}.jpg");
        using SKBitmap? before = File.Exists(file) ? SKBitmap.Decode(file) : null;
        List<SKRectI> changes = before == null ? [] : Changes(before, now);
        if (before != null && changes.Count == 0) return;
        if (Environment.GetEnvironmentVariable("PICTURES") == "new")
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, jpeg);
            return;
        }

        Assert.True(before != null, "There is no picture yet. PICTURES=new ./test EveryPlace takes it.");
        string sheet = Path.Combine("artifacts", "screens", $"{place}.png");
        Directory.CreateDirectory(Path.Combine(root, "artifacts", "screens"));
        SaveSheet(before, now, changes, Path.Combine(root, sheet));
        Assert.Fail($"\"{place}\" has changed. {sheet} shows it before, now, and where it differs. If it should, PICTURES=new ./test EveryPlace takes the picture anew.");
    }

    static List<SKRectI> Changes(SKBitmap before, SKBitmap now)
    {
        List<SKRectI> changes = [];
        for (int top = 0; top < now.Height; top += Square)
        {
            for (int left = 0; left < now.Width; left += Square)
            {
                SKRectI square = SKRectI.Create(left, top, Square, Square);
                (int Red, int Green, int Blue) was = Sum(before, square), isNow = Sum(now, square);
                int most = Math.Max(
                    Math.Abs(was.Red - isNow.Red), Math.Max(Math.Abs(was.Green - isNow.Green), Math.Abs(was.Blue - isNow.Blue)));
                if (most > Tolerance * Square * Square) changes.Add(square);
            }
        }

        return changes;
    }

    static (int Red, int Green, int Blue) Sum(SKBitmap picture, SKRectI square)
    {
        (int red, int green, int blue) = (0, 0, 0);
        for (int y = square.Top; y < square.Bottom; y++)
        {
            for (int x = square.Left; x < square.Right; x++)
            {
                SKColor pixel = picture.GetPixel(x, y);
                (red, green, blue) = (red + pixel.Red, green + pixel.Green, blue + pixel.Blue);
            }
        }

        return (red, green, blue);
    }

    /// <summary>
    /// Three pictures in a column, each twice as large as it is stored: before, now, and now with a frame around each difference.
    /// </summary>
    static void SaveSheet(SKBitmap before, SKBitmap now, List<SKRectI> changes, string file)
    {
        using SKBitmap sheet = new(now.Width * 2, now.Height * 6);
        using SKCanvas canvas = new(sheet);
        using SKPaint frame = new() { Color = SKColors.Red, Style = SKPaintStyle.Stroke };
        canvas.Scale(2f);
        canvas.DrawBitmap(before, 0f, 0f, SKSamplingOptions.Default);
        canvas.DrawBitmap(now, 0f, now.Height, SKSamplingOptions.Default);
        canvas.DrawBitmap(now, 0f, now.Height * 2, SKSamplingOptions.Default);
        foreach (SKRectI change in changes) canvas.DrawRect(change.Left, change.Top + (now.Height * 2), Square, Square, frame);
        using FileStream stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    static string FindRoot()
    {
        string root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Felthaven.slnx"))) root = Path.GetDirectoryName(root)!;
        return root;
    }
}

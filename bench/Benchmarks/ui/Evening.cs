using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Services.Storage;
using Felthaven.Engine.Widgets;
using Felthaven.Engine.Window;
using Felthaven.Game.App.Start;
using Felthaven.Game.Places;
using Felthaven.Game.Ui.Look;

namespace Felthaven.Benchmarks.Ui;

/// <summary>
/// Opens four hundred menus, as in a long evening: the game's own places, and between them made-up menus with random sprites, panels and
/// texts. At the end, a menu should need no more than it did after each place had been shown once.
/// </summary>
static class Evening
{
    const int Menus = 400;

    /// <summary>How much more the menu may need at the end, as a share of what it needed at first.</summary>
    const double Tolerance = 0.1;
    const string Known = "gallery";

    public static int Run()
    {
        using GameWindow? window = GameWindow.Open("An evening", (1280, 720), out string? problem);
        if (window == null)
        {
            Console.Error.WriteLine(problem);
            return 1;
        }

        window.Show();
        GameStart.Prepare(UserFolders.ForThisRun());
        Canvas canvas = new(window.Renderer, Stage.Sprites);
        Painter painter = new(canvas);
        Stage.Draw += Draw;
        // Leaves out popups: they stay open when the place changes, and would cover the menu that is measured.
        string[] places =
        [
            .. Places.All.Select(place => place.Name)
                .Where(name => !Places.HasServer(name) && !name.StartsWith("popups", StringComparison.Ordinal)),
        ];
        Random random = new(1);
        foreach (string place in places) Show(() => Places.Open(place));
        Need first = Measure();
        for (int menu = 1; menu <= Menus; menu++)
        {
            if (menu % 4 == 0) Show(() => Places.Open(places[random.Next(places.Length)]));
            else Show(() => Open(random));
        }

        Need last = Measure();
        Stage.Draw -= Draw;
        Console.WriteLine($"each screen once      {first}");
        Console.WriteLine($"after {Menus} menus       {last}");
        bool same = last.Picture == first.Picture;
        Console.WriteLine(same ? "Both pictures are the same." : "The pictures differ.");
        return same && last.Calls <= first.Calls * (1 + Tolerance) && last.Megabytes <= first.Megabytes * (1 + Tolerance) ? 0 : 1;

        void Draw()
        {
            painter.Paint();
            window.Present();
        }

        Need Measure()
        {
            Show(() => Places.Open(Known));
            for (int i = 0; i < 3; i++)
            {
                // Makes the garbage collector give back the memory that it keeps in reserve.
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
                GC.WaitForPendingFinalizers();
            }

            // The game gives memory back to the system only after some time in which nothing new was drawn.
            Run(seconds: 30);
            Thread.Sleep(1000);
            using Process game = Process.GetCurrentProcess();
            double megabytes = game.WorkingSet64 / 1e6;
            string picture = Convert.ToHexString(SHA256.HashData(MemoryMarshal.AsBytes<Colour>(window.Capture().ReadPixels())));
            return new Need(canvas.Calls.Length, megabytes, picture);
        }
    }

    /// <summary>What the game needs to show the menu that is measured.</summary>
    readonly record struct Need(int Calls, double Megabytes, string Picture)
    {
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Calls,4} draw calls {Megabytes,6:0} MB");
    }

    static void Show(Action open)
    {
        open();
        Run(seconds: 2);
    }

    static void Run(double seconds)
    {
        for (int frames = (int)(seconds * 50); frames > 0; frames--) Stage.RunFrame(0.02);
    }

    static void Open(Random random)
    {
        string[] sprites = [.. Stage.Sprites.Names];
        List<SceneObject> pieces = [];
        for (int i = 0; i < 12; i++)
        {
            int size = random.Next(24, 220);
            pieces.Add(new Sprite(sprites[random.Next(sprites.Length)], size, size) { At = Place() });
            pieces.Add(new Slab(Planes.Row, random.Next(100, 600), random.Next(40, 400)) { At = Place() });
            pieces.Add(new Label($"Menu {random.Next()}", random.Next(11, 40), (Weight)(random.Next(4, 8) * 100)) { At = Place() });
        }

        InterfaceRoot root = InterfaceRoot.WithCamera("Evening");
        root.Children = [new Panel { Children = pieces }];
        Stage.Scenes.Add("Evening", () => new SceneObject { Children = [root] });
        Stage.Scenes.Change("Evening");

        Vector2 Place() => new(random.Next(-600, 600), random.Next(-340, 340));
    }
}

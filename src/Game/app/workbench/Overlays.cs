namespace Felthaven.Game.App.Workbench;

/// <summary>Readings for developers, shown above everything else in every scene.</summary>
public static class Overlays
{
    /// <summary>Small, but readable on any background.</summary>
    internal static readonly TextStyle Letters = new(16f, Weight.Bold, Palette.GoodLight, EvenDigits: true);

    const string Layer = "Overlays";
    const int AboveAll = 200;
    const long Megabyte = 1024 * 1024;

    /// <param name="what">"frames", "rate" or "memory".</param>
    public static void Show(string what)
    {
        SceneObject overlay = what switch
        {
            "frames" => new FPSCount { At = FromCorner(20 + 150, 20 + 100) },
            "rate" => new FPSDisplay { At = FromCorner(400, 0) },
            // The whole machine's memory: desktops don't report how much the graphics card has.
            _ => new Label($"{Stage.Machine.Memory / Megabyte} MB", Letters)
            {
                Pivot = Pivot.TopLeft,
                At = FromCorner(0, 0),
                Writing = { Outline = 2f },
            },
        };
        Stage.KeepAlive(Add(overlay));
    }

    /// <summary>Returns the new root that holds the overlay.</summary>
    internal static SceneObject Add(SceneObject overlay)
    {
        InterfaceRoot root = new() { Name = "Overlays" };
        root.Object.LayerName = Layer;
        root.Children = [new Camera { Name = "Camera", Order = AboveAll, Layers = [Layer] }, new Panel { Children = [overlay] }];
        root.Object.SetLayerBelow(Layers.Number(Layer));
        return Stage.Add(root);
    }

    static Vector2 FromCorner(float right, float down) => new(right - (Screen.UnitsWide / 2f), (Screen.UnitsHigh / 2f) - down);
}

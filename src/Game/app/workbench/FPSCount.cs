using System.Globalization;

namespace Felthaven.Game.App.Workbench;

/// <summary>The frame rate in a small window that can be dragged out of the way.</summary>
public sealed class FPSCount : Component
{
    const int MostDecimals = 10;
    const float Smooth = 30f, Rough = 10f;

    readonly Label label = new("", 50f);
    readonly TouchListener touches = new();
    FrameRate rate;

    public FPSCount()
    {
        Name = "Frame rate";
        Children = [new InkPlane(300, 200) { With = [new HitArea(), touches], Children = [label] }];
        touches.Dragged += by => At += by / Screen.PixelsPerUnit;
    }

    /// <summary>Seconds between readings.</summary>
    public float frequency { get; init; } = 1f;

    public int nbDecimal { get; init; } = 1;

    /// <summary>Whether the colour shows how good the frame rate is.</summary>
    public bool updateColor { get; init; } = true;

    protected override void OnStart() => Run(FPS());

    protected override void OnFrame() => rate.Count();

    IEnumerator<Wait> FPS()
    {
        while (true)
        {
            if (rate.Take() is { } reading)
            {
                label.Text = reading.ToString($"F{Math.Clamp(nbDecimal, 0, MostDecimals)}", CultureInfo.InvariantCulture) + " FPS";
                if (updateColor) label.Colour = reading >= Smooth ? Palette.GoodLight : reading > Rough ? Palette.RedLight : Palette.One;
            }

            yield return Wait.Seconds(frequency);
        }
    }
}

/*
 * Explains a pressed badge in a bubble that stays for 3 seconds and then fades. Set fills in the
 * texts, sizes and places the bubble and starts the fade; Paint draws the body, and the tip at the
 * offset that Set has stored. The bubble starts with alpha 0, and ForceClose takes it back there
 * at once.
 */
namespace Felthaven.Game.Shots;

/// <summary>A bubble above the badge that the player has pressed. It explains the badge for some seconds.</summary>
sealed class BadgeBubble : Widget
{
    const int Sides = 20, High = 56;
    const float Stays = 3f, Fades = 0.3f, Above = 46f, Corner = 26f;

    static readonly PlaneStyle plane = Planes.Tooltip with { Radius = 16f };

    readonly Label title = new("", TextStyles.Value.OnChalk() with { EvenDigits = false }) { Pivot = Pivot.Left };
    readonly Label words = new("", TextStyles.Caption.OnChalk() with { Weight = Weight.Medium }) { Pivot = Pivot.Left };
    readonly AlphaTween fade = new() { From = 1f, To = 0f, Delay = Stays, Duration = Fades, Curve = Curve.EaseIn, Enabled = false };

    /// <summary>Distance from the bubble's middle to the tip, which points at the badge.</summary>
    float tip;

    public BadgeBubble()
    {
        Name = "Badge";
        Height = High;
        With = [new Panel { Depth = 20, Alpha = 0f }, fade];
        Children = [title, words];
    }

    public void Set(SceneObject thumb, BS_BESTSHOT_THUMB data)
    {
        title.Text = Texts.Get($"{data.Icon_Title}");
        words.Text = Texts.Get($"{data.Icon_Desc}");
        // Must follow the new texts and come before the positions below, which use it. Texts 180
        // and 240 wide give 240 + 2 * 20 = 280.
        Width = (int)MathF.Ceiling(MathF.Max(title.Writing.Width, words.Writing.Width)) + (2 * Sides);
        title.At = new((Sides * 1f) - (Width / 2f), 12f);
        words.At = new((Sides * 1f) - (Width / 2f), -8f);
        Vector3 badge = Object.Parent!.FromScenePoint(thumb.ToScenePoint(Vector3.Zero));
        float edge = (Screen.UnitsWide / 2f) - Space.Edge - (Width / 2f);
        float middle = Math.Clamp(badge.X, -edge, edge);
        At = new(middle, badge.Y + Above + (High / 2f));
        // If the screen's edge holds the middle at 260 while the badge is at 300, the tip shifts
        // by 40 to point at the badge still. It stops 26 units before either end, clear of the
        // rounded corners.
        tip = Math.Clamp(badge.X - middle, Corner - (Width / 2f), (Width / 2f) - Corner);
        fade.Reset();
        fade.Enabled = true;
    }

    public void ForceClose()
    {
        // Stopped first, since a running fade would go on changing the alpha.
        fade.Enabled = false;
        Object.Get<Panel>()!.Alpha = 0f;
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(plane, area, Colour);
        canvas.Sprite("tip", new Rect(tip - 10f, area.Bottom - 11f, 20f, 12f), Palette.Chalk.Faded(Colour.Alpha));
    }
}

namespace Felthaven.Game.Lobby.Home;

/// <summary>A row of the lobby's column of menus. It lights up under the pointer.</summary>
sealed class ColumnRow : Pressable
{
    const int SignSide = 34;

    readonly Sprite sign;
    readonly Label label;

    public ColumnRow(string text, string picture, int width, int height)
    {
        Name = text;
        Size = (width, height);
        Children = [sign = new Sprite(picture), label = new Label("", TextStyles.Name) { Key = text, Pivot = Pivot.Left }, Time, Badge];
        sign.FitInto(SignSide);
    }

    /// <summary>Shown if something waits for the player in this row's menu.</summary>
    public Badge Badge { get; } = new() { Name = "Waits", Beneath = Palette.Ink1 };

    /// <summary>Shown in the badge's place if the player has to wait for what this row's menu gives.</summary>
    public Label Time { get; } = new("", TextStyles.Detail with { EvenDigits = true }) { Pivot = Pivot.Right };

    protected override void OnLayout()
    {
        sign.At = new Vector2(Area.Left + 32f, Area.Centre.Y);
        label.At = new Vector2(Area.Left + 64f, Area.Centre.Y);
        Badge.At = new Vector2(Area.Right - 28f, Area.Centre.Y);
        Time.At = new Vector2(Area.Right - 16f, Area.Centre.Y);
    }

    protected override void Paint(Canvas canvas)
    {
        if (Sunk > 0f || Button.State == ButtonState.Hover) canvas.Plane(Planes.Icon, Area, Colour.Faded(MathF.Max(0.6f, Sunk)));
    }
}

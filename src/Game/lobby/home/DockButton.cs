namespace Felthaven.Game.Lobby.Home;

/// <summary>A place in the dock: a picture, a name, and a badge if something new waits there.</summary>
sealed class DockButton : Pressable
{
    readonly Sprite sign;
    readonly Label name;

    /// <param name="text">Key of the name.</param>
    /// <param name="open">Opens the place.</param>
    public DockButton(string picture, string text, Action open)
    {
        Name = picture;
        Size = (120, 96);
        With = [new MenuLink(open)];
        Clicked = open;
        Children =
        [
            sign = new Sprite(picture, 52, 52),
            name = new Label("", TextStyles.Label) { Key = text },
            Badge = new Badge { Beneath = Palette.Ink1 },
        ];
    }

    public Badge Badge { get; }

    public string Sign
    {
        set => sign.Picture = value;
    }

    protected override void OnLayout()
    {
        Vector2 middle = Area.Centre - new Vector2(0f, 2f * Sunk);
        sign.At = middle + new Vector2(0f, 15f);
        name.At = middle - new Vector2(0f, 31f);
        Badge.At = middle + new Vector2(26f, 33f);
    }

    protected override void Paint(Canvas canvas) { }
}

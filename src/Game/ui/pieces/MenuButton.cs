namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// A button with a text or its key, a sprite or both. It is as wide as they need, unless a width is set.
/// <code>new MenuButton("Collect", ButtonKind.Primary) { Clicked = view.Collect }</code>
/// </summary>
public sealed class MenuButton : Pressable
{
    const int Sides = 28;
    const int NarrowSides = 20;
    const int LeastSides = 12;
    const int IconGap = 8;
    const int ListedIconPlace = 19, ListedTextPlace = 56;

    readonly ButtonSize size;
    readonly int leastWidth;
    ButtonKind kind;
    ButtonLook look;
    Sprite? icon;
    int? width;

    public MenuButton(string text = "", ButtonKind kind = ButtonKind.Secondary, ButtonSize size = ButtonSize.Medium)
    {
        this.size = size;
        look = ButtonLook.Of(this.kind = kind, size);
        leastWidth = size == ButtonSize.Small ? 88 : 114;
        base.Height = look.Height;
        Children = [Label = new Label("", look.Text) { Name = "Label", Key = text }];
    }

    public ButtonKind Kind
    {
        get => kind;
        set
        {
            look = ButtonLook.Of(kind = value, size);
            Show(Button.State);
        }
    }

    public Label Label { get; }

    public string Text
    {
        get => Label.Text;
        set => Label.Text = value;
    }

    /// <summary>A sprite before the text.</summary>
    public string Icon
    {
        get => icon?.Picture ?? "";
        set
        {
            if (icon == null) Children = [icon = new Sprite { Name = "Icon" }];
            icon.Picture = value;
            icon.On = value.Length > 0;
            int side = look.Height / 2;
            icon.Size = (side, side);
        }
    }

    /// <summary>For icons that are drawn in white. Set <see cref="Icon"/> first.</summary>
    public Colour IconColour
    {
        set => icon!.Colour = value;
    }

    /// <summary>Whether the button is one of several in a column, where icons and texts are aligned on the left.</summary>
    public bool IsListed { get; init; }

    public override int Width
    {
        get => width ?? Math.Max(leastWidth, ContentWidth + 2 * (icon == null ? Sides : NarrowSides));
        set
        {
            base.Width = (width = value).Value;
            // Some languages need more room than the button has.
            Label.Sizing = TextSizing.Shrink;
            Label.Size = (value - LeastSides - (IsListed ? ListedTextPlace : LeastSides + IconWidth), look.Height / 2);
        }
    }

    int ContentWidth => IconWidth + TextWidth;

    int TextWidth => Text.Length == 0 ? 0 : (int)MathF.Ceiling(Label.Writing.Width);

    int IconWidth => icon is not { Picture.Length: > 0 } ? 0 : Text.Length == 0 ? icon.Width : icon.Width + IconGap;

    public override void Show(ButtonState state)
    {
        base.Show(state);
        Colour before = Label.Colour;
        Label.Style = state == ButtonState.Disabled ? look.DisabledText : look.Text;
        Label.Alpha = before.Alpha;
    }

    protected override void OnLayout()
    {
        Vector2 middle = Area.Centre + new Vector2(0f, look.FaceRise(Sunk, LooksUsable));
        if (IsListed && icon != null)
        {
            icon.At = new Vector2(Area.Left + ListedIconPlace + icon.Width / 2f, middle.Y);
            Label.At = new Vector2(Area.Left + ListedTextPlace + TextWidth / 2f, middle.Y);
            return;
        }

        float left = middle.X - ContentWidth / 2f;
        if (icon != null) icon.At = new Vector2(left + icon.Width / 2f, middle.Y);
        Label.At = new Vector2(left + IconWidth + TextWidth / 2f, middle.Y);
    }

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, LooksUsable, Colour);
}

namespace Felthaven.Game.Ui.Pieces;

/// <summary>One tab in a row of <see cref="Tabs"/>, with a mark or a number if something waits behind it.</summary>
sealed class Tab : Pressable
{
    const float MarkSide = 12f;
    const int Sides = 26, SignSide = 24, SignedWidth = 66, SignGap = 4;

    static readonly TextStyle quiet = TextStyles.Name with { Colour = Palette.QuietOnInk };
    static readonly TextStyle chosen = new(quiet.Size, Weight.Bold, Palette.Ink0);
    static readonly TextStyle quietOnChalk = quiet with { Colour = Palette.QuietOnChalk };
    static readonly TextStyle chosenOnChalk = chosen with { Colour = Palette.Chalk };

    readonly Label label;
    readonly Badge badge = new() { Beneath = Palette.Ink1 };
    Sprite? sign;
    Colour signOnChalk;
    int width;

    public Tab(string name)
    {
        Name = name;
        base.Height = 42;
        Children = [label = new Label("", quiet) { Key = name }, badge];
        Measure();
    }

    public int Count
    {
        set
        {
            badge.Text = value == 0 ? "" : $"{value}";
            Measure();
        }
    }

    int BadgeRoom => badge.Text == "" ? 0 : badge.Width + 10;

    public bool Chosen
    {
        get;
        set
        {
            field = value;
            label.Style = value ? IsOnChalk ? chosenOnChalk : chosen : IsOnChalk ? quietOnChalk : quiet;
            sign?.Colour = value ? signOnChalk : Colour.White;
        }
    }

    public bool IsOnChalk
    {
        get;
        set
        {
            field = value;
            Chosen = Chosen;
        }
    }

    public bool IsMarked { get; set; }

    /// <summary>Extra width that the row shares out among its tabs.</summary>
    public int Spare { get; set; }

    public override int Width
    {
        get => width + Spare;
        set { }
    }

    public void ShowSign(string sprite, Colour onChalk, bool keepsWord)
    {
        signOnChalk = onChalk;
        Children = [sign = new Sprite(sprite, SignSide, SignSide)];
        label.On = keepsWord;
        Measure();
    }

    /// <summary>Measures again, because only now the text is in the player's language.</summary>
    protected override void OnStart() => Measure();

    /// <summary>
    /// Measures the text as it is while the tab isn't chosen, because the tabs must not move when the chosen one turns bold.
    /// </summary>
    void Measure()
    {
        label.Style = quiet;
        int word = (int)MathF.Round(label.Writing.Width);
        width = sign == null ? word + 2 * Sides + BadgeRoom : label.On ? word + SignedWidth : SignedWidth;
        Chosen = Chosen;
    }

    protected override void OnLayout()
    {
        label.At = new Vector2(-BadgeRoom / 2f, Chosen ? 2f - Sunk : -Sunk);
        badge.At = new Vector2((width - badge.Width) / 2f - Sides + 6f, label.At.Y);
        if (sign == null) return;
        sign.At = label.At;
        if (!label.On) return;
        label.At -= new Vector2((SignSide + SignGap) / 2f, 0f);
        sign.At += new Vector2((label.Writing.Width + SignGap) / 2f, 0f);
    }

    protected override void Paint(Canvas canvas)
    {
        if (IsMarked)
            canvas.Plane(
                Planes.White,
                Rect.Centred(new Vector2(Area.Right - 14f, Area.Top - 10f), MarkSide, MarkSide),
                Palette.Red.Faded(Colour.Alpha));
    }
}

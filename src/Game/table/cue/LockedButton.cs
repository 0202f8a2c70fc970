namespace Felthaven.Game.Table.Cue;

/// <summary>A button for something that not every cue can do. Locked, it can still be pressed: it then says why.</summary>
sealed class LockedButton : Pressable
{
    const int Wide = 46;
    const int High = 48;

    static readonly ButtonLook look = new(Planes.Icon);

    /// <summary>Behind its level it stays whole.</summary>
    const float Faint = 0.3f;

    readonly Sprite icon;
    readonly Sprite lockMark;
    readonly Label level;

    public LockedButton(string picture)
    {
        Size = (Wide, High);
        Children =
        [
            icon = new Sprite(picture, 30, 30) { Colour = Palette.Chalk },
            lockMark = new Sprite("Lock", 18, 18) { Name = "Lock" },
            level = new Label("", Letters.Caption with { Colour = Palette.Chalk }) { Name = "Level" },
        ];
        Need = null;
    }

    /// <summary>The cue that it would take; null: this one will do.</summary>
    public CueNeed? Need
    {
        get;
        set
        {
            field = value;
            lockMark.On = level.On = value != null;
            icon.Alpha = value != null ? Faint : 1f;
            if (value is { } need) level.Text = Texts.Format("11100098", need.Level);
        }
    }

    protected override void OnLayout()
    {
        Vector2 middle = Area.Centre + new Vector2(0f, look.FaceRise(Sunk, Usable));
        icon.At = Need == null ? middle : middle + new Vector2(0f, 6f);
        lockMark.At = middle + new Vector2(15f, 15f);
        level.At = middle + new Vector2(0f, -12f);
    }

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, Usable, Colour);
}

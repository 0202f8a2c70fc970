namespace Felthaven.Game.Table.Cue;

/// <summary>A button for something that not every cue can do. Locked, it can still be pressed: it then says why.</summary>
sealed class LockedButton : Pressable
{
    const int Wide = 44;
    const int High = 48;

    static readonly ButtonLook look = new(Planes.Icon);

    readonly Sprite icon;
    readonly Sprite lockMark;
    readonly Label level;

    public LockedButton(string picture)
    {
        Size = (Wide, High);
        Children =
        [
            icon = new Sprite(picture, 30, 30) { Colour = Palette.Chalk },
            lockMark = new Sprite("Lock", 20, 20) { Name = "Lock" },
            level = new Label("", Letters.Badge) { Name = "Level" },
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
            icon.Alpha = value != null ? 0.35f : 1f;
            icon.Size = value != null ? (22, 22) : (30, 30);
            if (value is { } need) level.Text = Texts.Format("11100098", need.Level);
        }
    }

    protected override void OnLayout()
    {
        Vector2 middle = Area.Centre + new Vector2(0f, look.FaceRise(Sunk, Usable));
        icon.At = Need == null ? middle : middle + new Vector2(-9f, 7f);
        lockMark.At = middle + new Vector2(10f, 8f);
        level.At = middle + new Vector2(0f, -13f);
    }

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, Usable, Colour);
}

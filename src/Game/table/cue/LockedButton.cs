namespace Felthaven.Game.Table.Cue;

/// <summary>A button for something that not every cue can do. Locked, it can still be pressed: it then says why.</summary>
sealed class LockedButton : Pressable
{
    const int Wide = 42;
    const int High = 42;

    static readonly ButtonLook look = new(Planes.Icon);

    /// <summary>The icon's opacity behind the lock.</summary>
    const float Faint = 0.4f;

    readonly Sprite icon;
    readonly Sprite lockMark;

    public LockedButton(string picture)
    {
        Size = (Wide, High);
        Children =
        [
            icon = new Sprite(picture, 30, 30) { Colour = Palette.Chalk },
            lockMark = new Sprite("Lock", 18, 18) { Name = "Lock" },
        ];
        Need = null;
    }

    /// <summary>The cue that the player would need; null if theirs will do.</summary>
    public CueNeed? Need
    {
        get;
        set
        {
            field = value;
            lockMark.On = value != null;
            icon.Alpha = value != null ? Faint : 1f;
        }
    }

    protected override void OnLayout()
    {
        Vector2 middle = Area.Centre + new Vector2(0f, look.FaceRise(Sunk, Usable));
        icon.At = middle;
        lockMark.At = middle + new Vector2(14f, -9f);
    }

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, Usable, Colour);
}

namespace Felthaven.Game.Table.Cue;

/// <summary>A small button that acts as soon as it is pressed down, not only when it is clicked.</summary>
sealed class FineAimButton : Pressable, ITouched
{
    public const int Wide = 42;
    public const int High = 52;

    static readonly ButtonLook look = new(Planes.Button(Palette.Ink3, Palette.InkSide, 0.28f, 14, 4));

    readonly Sprite icon;

    public FineAimButton(string picture)
    {
        Size = (Wide, High);
        Children = [icon = new Sprite(picture, 30, 30) { Colour = Palette.Chalk }];
    }

    public required Action<bool> Pressed { get; init; }

    void ITouched.OnPress(bool down)
    {
        if (Usable || !down) Pressed(down);
    }

    protected override void OnLayout()
    {
        icon.At = Area.Centre + new Vector2(0f, look.FaceRise(Sunk, Usable));
        icon.Alpha = Usable ? 1f : 0.35f;
    }

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, Usable, Colour);
}

namespace Felthaven.Game.Ui.Pieces;

/// <summary>A small flat button inside a pill or a row; it darkens under the finger.</summary>
public sealed class RoundButton : Pressable
{
    readonly Sprite icon;

    public RoundButton(string picture, int side = 30)
    {
        Name = picture;
        Size = (side, side);
        Children = [icon = new Sprite(picture, side * 2 / 3, side * 2 / 3) { Colour = Palette.Chalk }];
    }

    protected override void OnLayout() => icon.At = Area.Centre;

    protected override void Paint(Canvas canvas) =>
        canvas.Plane(Planes.PillButton, Area, Colour.MixedWith(Colour.Black with { A = Colour.A }, Sunk * 0.3f));
}

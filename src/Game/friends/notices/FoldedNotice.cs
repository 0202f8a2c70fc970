namespace Felthaven.Game.Friends.Notices;

/// <summary>
/// A notice that still needs an answer, folded up at the edge of the screen, where menus show nothing else. A press opens it again.
/// </summary>
sealed class FoldedNotice : Pressable
{
    public const int PictureSide = 32;

    /// <summary>From the middle of the notice to that of its visible part: the rest is beyond the edge of the screen.</summary>
    const float Seen = 9f;

    static readonly ButtonLook look = new(Planes.Button(Palette.Chalk, Palette.ChalkSide, 0.9f, Corner.Large, Ui.Look.Depth.M));

    readonly SceneObject picture;

    public FoldedNotice(SceneObject picture)
    {
        this.picture = picture;
        Name = "Folded";
        Size = (46, 64);
        At = new(-Screen.UnitsWide / 2f + 5f, 308f);
        Children = [picture, new Badge("!") { At = new(Seen, 30f), Beneath = Palette.Chalk }];
    }

    protected override void OnLayout() => picture.Position = new Vector3(Seen, look.FaceRise(Sunk, LooksUsable) - 6f, 0f);

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, LooksUsable, Colour);
}

namespace Felthaven.Game.Friends.Notices;

/// <summary>A notice that waits for its answer at the screen's edge, where no menu has anything else: a press opens it again.</summary>
sealed class FoldedNotice : Pressable
{
    public const int PictureSide = 32;

    /// <summary>To the middle of what one sees, from that of the whole.</summary>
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

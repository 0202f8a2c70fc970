namespace Felthaven.Game.Friends.Notices;

/// <summary>A notice that waits for its answer where no menu has anything else: a press opens it again.</summary>
sealed class FoldedNotice : Pressable
{
    public const int PictureSide = 44;

    static readonly ButtonLook look = new(Planes.Button(Palette.Chalk, Palette.ChalkSide, 0.9f, Corner.Large, Ui.Look.Depth.M));

    readonly SceneObject picture;

    public FoldedNotice(SceneObject picture)
    {
        this.picture = picture;
        Name = "Folded";
        Size = (64, 64);
        At = new(-70f, 312f);
        Children = [picture, new Badge("!") { At = new(28f, 26f), Beneath = Palette.Chalk }];
    }

    protected override void OnLayout() => picture.Position = new Vector3(0f, look.FaceRise(Sunk, LooksUsable), 0f);

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, LooksUsable, Colour);
}

/*
 * Sets Cuby, some words and at times a picture side by side on a slab just wide enough for them.
 * Speak changes the words and starts the slide, while OnLayout measures the words and centres the
 * row. Nothing here switches the bubble off again: that is left to its owner.
 */
namespace Felthaven.Game.Tutorial;

/// <summary>A speech bubble with Cuby's short hints, at times with a picture. The player goes on playing meanwhile.</summary>
sealed class Bubble : Component
{
    const int High = 64;
    const float Side = 20f, Head = 52f, PictureSize = 52f, Gap = 12f, Rise = 26f, RiseTime = 0.25f;

    readonly Slab plane = new(Planes.Chalk, High, High);
    readonly Sprite cuby = new("cuby_the_chalk_icon", (int)Head, (int)Head);
    readonly Label words = new("", TextStyles.Item.OnChalk()) { Name = "PopupText", Pivot = Pivot.Left };
    readonly Sprite picture = new("", (int)PictureSize, (int)PictureSize) { Name = "PopupTexture", On = false };
    readonly PositionTween tween = new() { Duration = RiseTime, Curve = Curve.EaseOut, Enabled = false };

    public Bubble()
    {
        On = false;
        Children = [new SceneObject("Tweener") { Components = [tween], Children = [plane, cuby, words, picture] }];
    }

    public void Speak(string text, float x)
    {
        words.Text = text;
        On = true;
        // Slides down from 26 units above, even if the bubble is already on. The picture stays as
        // it was.
        TweenUtils.Set(tween, new Vector3(x, Rise, 0f), new Vector3(x, 0f, 0f), RiseTime, Curve.EaseOut);
    }

    public void Show(string sprite) => (picture.Picture, picture.On) = (sprite, true);

    public void HidePicture() => picture.On = false;

    protected override void OnLayout()
    {
        // Words 200 wide give 304, or 368 with a picture, which then spans 122 to 174 while the
        // words end at 90.
        float wide = Side + Head + Gap + words.Width + Side + (picture.On ? PictureSize + Gap : 0f), left = -wide / 2f;
        plane.Size = ((int)wide, High);
        cuby.At = new Vector2(left + Side / 2f + Head / 2f, 2f);
        words.At = new Vector2(left + Side / 2f + Head + Gap, 2f);
        picture.At = new Vector2(-left - Side / 2f - PictureSize / 2f, 2f);
    }
}

namespace Felthaven.Game.Table.Cue;

/// <summary>The cue of a massé, seen from above: the steeper it stands, the shorter it looks.</summary>
sealed class RaisedCue
{
    const float MASSE_CUE1_WIDTH = 256f;
    const float MASSE_CUE2_POSX = -190f;

    /// <summary>Where the cue's shaft begins, as a share of the picture's length.</summary>
    const float Joint = 402f / 720f;

    readonly Picture shaft = new() { Name = "MasseCue1", Height = 18, Pivot = Pivot.Right, Source = new Rect(Joint, 0f, 1f - Joint, 1f) };
    readonly Box ring = new(Palette.Chalk, 4, 15) { Name = "MasseCue2" };
    readonly Picture butt = new() { Name = "MasseCue3", Size = (120, 22), Pivot = Pivot.Right, Source = new Rect(0f, 0f, Joint, 1f) };

    public RaisedCue() => Whole = new SceneObject("Raised cue") { On = false, Scale = new Vector3(0.75f), Children = [shaft, butt, ring] };

    public SceneObject Whole { get; }

    public Texture? Texture
    {
        set => shaft.Texture = butt.Texture = value;
    }

    public Colour Colour
    {
        set => shaft.Colour = ring.Colour = butt.Colour = value;
    }

    public void Raise(float masseAngle)
    {
        float length = MASSE_CUE1_WIDTH - 5f * (masseAngle + 45f);
        shaft.Width = (int)length;
        ring.At = new Vector2((MASSE_CUE1_WIDTH - length) * 0.7421875f + MASSE_CUE2_POSX, 0f);
        butt.At = new Vector2(-length, 0f);
    }
}

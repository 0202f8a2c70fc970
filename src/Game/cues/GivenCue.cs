namespace Felthaven.Game.Cues;

/// <summary>A cue that the player gets, on its cloth. Rays of chalk can shoot out around it.</summary>
public sealed class GivenCue : Component
{
    const int CueLong = 1368, CueThick = 34;
    const float CueAngle = 24f;
    const float RayTime = 0.7f;

    static readonly PlaneStyle shadowStyle = new() { Radius = PlaneStyle.Round, Shadow = new PlaneShadow(0, 16, 0.6f) };

    /// <summary>Painted over the cue, so that it and its shadow end at the round corner of the cloth.</summary>
    static readonly PlaneStyle railEdge = new() { Radius = 44, Edge = new EdgeLine(20, new GradientStop(0, Palette.Chalk)) };

    /// <summary>Chosen so that the shaft begins in the middle of the cloth.</summary>
    static readonly Vector2 cueMiddle = new(-73, -32);

    /// <summary>In degrees: all around, except where the cue lies.</summary>
    static readonly float[] rayAngles = [64f, 89f, 114f, 139f, 164f, 244f, 269f, 294f, 319f, 344f];

    readonly TableBed bed = new(Palette.EightBall, 520, 304) { At = new(0, 104) };
    readonly Picture cue = new() { Size = (CueLong, CueThick) };
    readonly SceneObject rays;
    readonly AlphaTween fading = new() { From = 1f, To = 0f, Duration = RayTime, Curve = Curve.EaseIn, Enabled = false };
    readonly ScaleTween spreading = new() { From = new(0.8f), To = new(1.15f), Duration = RayTime, Curve = Curve.EaseOut, Enabled = false };

    public GivenCue() => Children =
    [
        new PopUpPlane(560, 552),
        bed,
        new Panel
        {
            Depth = 1,
            At = new(0, 104),
            Clip = Rect.Centred(520, 304),
            Children =
            [
                new SceneObject("Cue")
                {
                    Angles = new(0f, 0f, CueAngle),
                    Position = new(cueMiddle, 0f),
                    Children = [new Slab(shadowStyle, CueLong, CueThick / 2) { At = new(14, -14) }, cue],
                },
                new Slab(railEdge, 560, 344),
                rays = new SceneObject("Rays")
                {
                    Components = [new Panel { Depth = 2 }, fading, spreading],
                    Children = [.. ChalkRays.At(rayAngles, 105f)],
                },
            ],
        },
        Caption, Title, Collect,
    ];

    public Label Caption { get; } = new("", new TextStyle(18, Weight.SemiBold, Palette.QuietOnChalk)) { At = new(0, -88) };

    public Label Title { get; } = new("", TextStyles.Title.OnChalk()) { At = new(0, -130), Sizing = TextSizing.Shrink, Size = (500, 42) };

    public MenuButton Collect { get; } = new(Say.Collect, ButtonKind.Primary, ButtonSize.Large) { Width = 240, At = new(0, -204) };

    public Colour Cloth
    {
        set => bed.Cloth = value;
    }

    /// <summary>Shows the cue, without the rays of chalk.</summary>
    public Texture? Cue
    {
        set
        {
            cue.Texture = value;
            rays.On = false;
        }
    }

    /// <summary>Lets the rays of chalk shoot out once.</summary>
    public void Shine(Action? then = null)
    {
        rays.On = true;
        fading.Object.RestartTweens();
        if (then != null) fading.Finished.AddOnce(then);
    }
}

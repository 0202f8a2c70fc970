using System.Globalization;

namespace Felthaven.Game.Lobby;

/// <summary>Shows a new player the cue that he will play with.</summary>
sealed class FirstCue : Component
{
    const int CueLong = 1368, CueThick = 34;
    const float CueAngle = 24f;
    const float GrowTime = 0.3f, RayTime = 0.7f;

    static readonly Vector2 middle = new(280, -276);
    static readonly PlaneStyle shadowStyle = new() { Radius = PlaneStyle.Round, Shadow = new PlaneShadow(0, 16, 0.6f) };

    /// <summary>The shaft begins in the middle of the cloth.</summary>
    static readonly Vector2 cueMiddle = new(-73, -32);

    /// <summary>All around, but where the cue lies.</summary>
    static readonly float[] rayAngles = [64f, 89f, 114f, 139f, 164f, 244f, 269f, 294f, 319f, 344f];

    readonly Picture cue = new() { Size = (CueLong, CueThick) };
    readonly Label greeting = new("", new TextStyle(18, Weight.SemiBold, Palette.QuietOnChalk)) { At = new(0, -88) };
    readonly MenuButton collect = new("12300000", ButtonKind.Primary, ButtonSize.Large) { Width = 240, At = new(0, -204) };
    readonly SceneObject rays;
    readonly AlphaTween fading;
    readonly ScaleTween spreading;

    public FirstCue()
    {
        Object.Position = new(656f + middle.X, -84f + middle.Y, 0f);
        fading = new() { From = 1f, To = 0f, Duration = RayTime, Curve = Curve.EaseIn, Enabled = false };
        spreading = new() { From = new(0.8f), To = new(1.15f), Duration = RayTime, Curve = Curve.EaseOut, Enabled = false };
        Children =
        [
            new PopUpPlane(560, 552),
            new TableBed(Palette.EightBall, 520, 304) { At = new(0, 104) },
            new Panel
            {
                Depth = 1,
                At = new(0, 104),
                // Not quite to the edge: below the butt the cloth has a round corner.
                Clip = Rect.Centred(520, 264),
                Children =
                [
                    new SceneObject("Cue")
                    {
                        Angles = new(0f, 0f, CueAngle),
                        Position = new(cueMiddle, 0f),
                        Children = [new Slab(shadowStyle, CueLong, CueThick / 2) { At = new(14, -14) }, cue],
                    },
                    rays = new SceneObject("Rays") { Components = [new Panel { Depth = 2 }, fading, spreading], Children = [.. ChalkRays.At(rayAngles, 105f)] },
                ],
            },
            greeting,
            new Label("", Letters.Title.OnChalk()) { Key = "20000016", At = new(0, -130) },
            collect,
        ];
    }

    public Action Taken
    {
        set => collect.Clicked = value;
    }

    public void Show()
    {
        if (On) return;
        On = true;
        cue.Texture = CueModel.MyCue.Image;
        greeting.Text = string.Format(CultureInfo.InvariantCulture, Texts.Get("20000015"), NetData.Instant.AccountProfile.account.nickName);
        collect.Button.Disable();
        rays.On = false;
        Object.Scale = Vector3.Zero;
        Tween<Vector3>.Begin<ScaleTween>(Object, GrowTime, Vector3.One).Finished.AddOnce(Shine);
    }

    public void Leave(float time)
    {
        collect.On = false;
        Tween<Vector3>.Begin<ScaleTween>(Object, time, Vector3.Zero).Finished.AddOnce(() => On = false);
    }

    /// <summary>The gift can be taken when the lines around it are gone.</summary>
    void Shine()
    {
        rays.On = true;
        fading.Reset();
        spreading.Reset();
        fading.PlayForward();
        spreading.PlayForward();
        fading.Finished.AddOnce(collect.Button.Enable);
    }
}

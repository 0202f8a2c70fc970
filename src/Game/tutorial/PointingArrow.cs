using System.Globalization;

namespace Felthaven.Game.Tutorial;

/// <summary>An arrow that bounces beside its target and follows it. A few words may stand behind it.</summary>
sealed class PointingArrow : Component
{
    const int Long = 72, High = 56;
    const float Gap = 14f, Bounce = 5f, BounceTime = 0.4f, Margin = 12f;

    readonly SceneObject turning = new("Turning");
    readonly PositionTween bounce;
    readonly Speech words = new(20f) { Name = "TouchMeBox", On = false };

    SceneObject? target;
    Vector2? place;
    ArrowSide side;

    public PointingArrow()
    {
        Name = "Arrow";
        On = false;
        bounce = new PositionTween
        {
            From = new Vector3(-Bounce, 0f, 0f),
            To = new Vector3(Bounce, 0f, 0f),
            Duration = BounceTime,
            Style = TweenStyle.PingPong,
            Curve = Curve.EaseInOut,
        };
        turning.Children = [new Sprite("tutorial_arrow", Long, High) { Name = "Picture", With = [bounce] }];
        Children = [turning, words];
    }

    /// <param name="target">What it points at.</param>
    /// <param name="from">The side of the target at which the arrow stands.</param>
    /// <param name="x">
    /// How far to the right the arrow stands, in the target's own space. Without x and y it stands close beside the target.
    /// </param>
    /// <param name="y">How far up the arrow stands, in the target's own space.</param>
    public void Show(SceneObject target, string from, string x, string y)
    {
        this.target = target;
        side = SideOf(from);
        place = x == "" && y == "" ? null : new Vector2(Number(x), Number(y));
        turning.Angles = new Vector3(
            0f, 0f, side switch { ArrowSide.Left => 0f, ArrowSide.Right => 180f, ArrowSide.Top => -90f, _ => 90f });
        words.On = false;
        On = true;
        bounce.Reset();
        Follow();
    }

    public void Hide()
    {
        target = null;
        On = words.On = false;
    }

    public void Speak(string text) => words.Speak(text);

    public void HideWords() => words.On = false;

    public static ArrowSide SideOf(string name) => Enum.TryParse(name, ignoreCase: true, out ArrowSide side) ? side : ArrowSide.Bottom;

    protected override void OnLayout() => Follow();

    void Follow()
    {
        if (!target.IsAlive()) return;
        Vector2 at = place ?? Beside(AreaOf(target));
        Vector3 scenePoint = target.ToScenePoint(new Vector3(at, 0f));
        Vector3 here = Object.Parent!.FromScenePoint(scenePoint);
        At = new Vector2(here.X, here.Y);
        PlaceWords();
    }

    /// <summary>Places the words behind the arrow, but never beyond the left or right edge of the screen.</summary>
    void PlaceWords()
    {
        float half = words.Width / 2f, most = Screen.UnitsWide / 2f - half - Margin;
        Vector2 behind = side switch
        {
            ArrowSide.Left => new Vector2(-Long / 2f - Gap - half, 0f),
            ArrowSide.Right => new Vector2(Long / 2f + Gap + half, 0f),
            ArrowSide.Top => new Vector2(0f, Long / 2f + Gap + words.Height / 2f),
            _ => new Vector2(0f, -Long / 2f - Gap - words.Height / 2f),
        };
        words.At = behind with { X = Math.Clamp(At.X + behind.X, -most, most) - At.X };
    }

    Vector2 Beside(Rect area)
    {
        // The distance is in the target's own units, and the target may be scaled.
        float away = (Long / 2f + Gap) / Math.Max(0.01f, target!.SceneScale.X * Screen.UnitsPerScene);
        return side switch
        {
            ArrowSide.Left => new Vector2(area.Left - away, area.Centre.Y),
            ArrowSide.Right => new Vector2(area.Right + away, area.Centre.Y),
            ArrowSide.Top => new Vector2(area.Centre.X, area.Top + away),
            _ => new Vector2(area.Centre.X, area.Bottom - away),
        };
    }

    static Rect AreaOf(SceneObject target) => target.Get<HitArea>()?.Area ?? target.Get<Widget>()?.Area ?? default;

    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0f;
}

// Dormant until a bar has to show that several levels are gained at once.
namespace Felthaven.Game.Dormant;

/// <summary>
/// Progress to the next level, over a paler bar that previews a gain. When several levels are gained at once, the bar fills once for each:
/// <code>bar.InstantChange(80, 80); bar.LevelUpAnimForward(levels: 2, left: 30);</code>
/// </summary>
public sealed class SlideBarVP : Widget
{
    /// <summary>Seconds to fill a whole bar, and to wait once it is full.</summary>
    const float Duration = 0.2f, Pause = 0.1f;

    readonly ThinRail preview, current;
    readonly BarValueTween previewTween = new() { Enabled = false }, currentTween = new() { Enabled = false };
    readonly Emitter sparks = new("sight")
    {
        Burst = 16,
        Speed = new(60f, 240f),
        Size = new(6f, 12f),
        EndSize = 0.2f,
        Life = new(0.3f, 0.6f),
        Drag = 3f,
        On = false,
    };

    public SlideBarVP(int width, int height)
    {
        Size = (width, height);
        preview = new(width, height) { With = [previewTween] };
        current = new(width, height) { Style = null, With = [currentTween] };
        preview.Bar.Fill!.Colour = Palette.QuietOnInk;
        sparks.At = new(width / 2f, 0f);
        Children = [preview, current, sparks];
    }

    /// <summary>The amount that fills the whole bar.</summary>
    public int MaxValue { get; set; } = 100;

    /// <summary>Whether the bar is filling for gained levels. Other animations are ignored meanwhile.</summary>
    public bool IsOnLoop { get; private set; }

    /// <summary>How full the bar looks at the moment, from 0 to 1.</summary>
    public float Value => current.Value;

    /// <param name="has">The amount that the player has.</param>
    /// <param name="next">The amount that the player would have, on the paler bar.</param>
    public void InstantChange(int has, int next) => (current.Value, preview.Value) = (Share(has), Share(next));

    public void AnimForward(int next)
    {
        if (!IsOnLoop) Go(currentTween, current.Value, Share(next));
    }

    public void PreviewAnimForward(int next)
    {
        if (!IsOnLoop) Go(previewTween, 0f, Share(next));
    }

    /// <param name="levels">How many levels were gained.</param>
    /// <param name="left">The amount on the bar after the last level.</param>
    /// <param name="then">Called when the animation is over.</param>
    public void LevelUpAnimForward(int levels, int left, Action? then = null)
    {
        if (!IsOnLoop) Run(Rise(levels, Share(left), then));
    }

    protected override void Paint(Canvas canvas) { }

    IEnumerator<Wait> Rise(int levels, float left, Action? then)
    {
        IsOnLoop = true;
        JukeBox.Instant.Play(CueUpgrades.SFX_CueLvlUp, false);
        for (int level = 0; level < levels; level++)
        {
            float from = level == 0 ? current.Value : 0f;
            Go(currentTween, from, 1f);
            yield return Wait.Seconds(Duration * (1f - from));
            sparks.On = false;
            sparks.On = true;
            yield return Wait.Seconds(Pause);
        }

        preview.Value = 0f;
        Go(currentTween, levels == 0 ? current.Value : 0f, left);
        JukeBox.Instant.Play(CueUpgrades.SFX_CueLvlUpEnd, false);
        IsOnLoop = false;
        yield return Wait.Seconds(Duration + Pause);
        then?.Invoke();
    }

    /// <summary>Moves a bar at the same speed whatever the distance.</summary>
    static void Go(BarValueTween tween, float from, float to) =>
        TweenUtils.Set(tween, from, to, Duration * MathF.Abs(to - from), Curve.Linear);

    float Share(int amount) => amount / (float)Math.Max(1, MaxValue);
}

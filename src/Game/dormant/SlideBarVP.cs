// Dormant until a bar has to run through several levels at once.
namespace Felthaven.Game.Dormant;

/// <summary>
/// How much is missing to the next level, over a paler bar that shows what would be there. Several levels at once run it full as many times:
/// <code>bar.InstantChange(80, 80); bar.LevelUpAnimForward(levels: 2, left: 30);</code>
/// </summary>
public sealed class SlideBarVP : Widget
{
    /// <summary>Seconds for a whole bar, and after each.</summary>
    const float Duration = 0.2f, Pause = 0.1f;

    readonly ThinRail preview, current;
    readonly BarValueTween previewTween = new() { Enabled = false }, currentTween = new() { Enabled = false };
    readonly Emitter sparks = new("sight") { Burst = 16, Speed = new(60f, 240f), Size = new(6f, 12f), EndSize = 0.2f, Life = new(0.3f, 0.6f), Drag = 3f, On = false };

    public SlideBarVP(int width, int height)
    {
        Size = (width, height);
        preview = new(width, height) { With = [previewTween] };
        current = new(width, height) { Style = null, With = [currentTween] };
        preview.Bar.Fill!.Colour = Palette.QuietOnInk;
        sparks.At = new(width / 2f, 0f);
        Children = [preview, current, sparks];
    }

    /// <summary>What a full bar stands for.</summary>
    public int MaxValue { get; set; } = 100;

    /// <summary>Runs through levels, and hears of nothing else meanwhile.</summary>
    public bool IsOnLoop { get; private set; }

    /// <summary>From 0 to 1, as one sees it.</summary>
    public float Value => current.Value;

    /// <param name="has">What the player has.</param>
    /// <param name="next">What he would have.</param>
    public void InstantChange(int has, int next) => (current.Value, preview.Value) = (Share(has), Share(next));

    public void AnimForward(int next)
    {
        if (!IsOnLoop) Go(currentTween, current.Value, Share(next));
    }

    public void PreviewAnimForward(int next)
    {
        if (!IsOnLoop) Go(previewTween, 0f, Share(next));
    }

    /// <param name="levels">That were gained.</param>
    /// <param name="left">What remains of it after the last one.</param>
    /// <param name="then">Runs when all has been seen.</param>
    public void LevelUpAnimForward(int levels, int left, Action? then = null)
    {
        if (!IsOnLoop) Run(Rise(levels, Share(left), then));
    }

    protected override void Paint(Canvas canvas) { }

    IEnumerator<Wait> Rise(int levels, float left, Action? then)
    {
        IsOnLoop = true;
        JukeBox.Instant.Play(UIDefine.SFX_CueLvlUp, false);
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
        JukeBox.Instant.Play(UIDefine.SFX_CueLvlUpEnd, false);
        IsOnLoop = false;
        yield return Wait.Seconds(Duration + Pause);
        then?.Invoke();
    }

    /// <summary>The longer its way, the longer it takes.</summary>
    static void Go(BarValueTween tween, float from, float to) => TweenUtils.Set(tween, from, to, Duration * MathF.Abs(to - from), Curve.Linear);

    float Share(int amount) => amount / (float)Math.Max(1, MaxValue);
}

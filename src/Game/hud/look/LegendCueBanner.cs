/*
 * Show stores the cue's picture, writes the line below it, switches the card on and restarts the
 * tweens; once the fade has ended, LegendCueSkillFinish switches the card off again.
 */
namespace Felthaven.Game.Hud.Look;

/// <summary>Shows for a moment that a legendary cue has earned an extra point.</summary>
public sealed class LegendCueBanner : Slab
{
    const int Wide = 420, High = 76;

    static readonly LeaningCue lying = new(angle: 0f, length: 344f);

    readonly Label words = new("", TextStyles.Label.OnChalk())
    {
        Name = "LegendCueText",
        At = new(0f, -12f),
        Sizing = TextSizing.Shrink,
        Size = (Wide - 40, 24),
    };
    /// <summary>
    /// Null until the first Show; Paint checks for that and then draws the card alone.
    /// </summary>
    Texture? picture;

    public LegendCueBanner()
        : base(Planes.ChalkCard, Wide, High)
    {
        Name = "LegendCue";
        At = new(0f, 132f);
        On = false;
        With =
        [
            new ScaleTween { From = new Vector3(0.9f, 0.9f, 1f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 1f, To = 0f, Delay = 2f, Duration = 0.14f, WhenFinished = LegendCueSkillFinish, Enabled = false },
        ];
        Children = [words];
    }

    public void Show(CueInfo cue)
    {
        picture = cue.Image;
        words.Text = Say.EarnsOnePointMore(cue.ThisCueData?.Name);
        On = true;
        Object.RestartTweens();
    }

    /// <summary>
    /// The cue is painted here and isn't a child, so it has to follow base.Paint, or the card's
    /// face would cover it.
    /// </summary>
    protected override void Paint(Canvas canvas)
    {
        base.Paint(canvas);
        if (picture != null) lying.Paint(canvas, picture, new Vector2(0f, 18f), Colour);
    }

    void LegendCueSkillFinish() => On = false;
}

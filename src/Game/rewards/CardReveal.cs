namespace Felthaven.Game.Rewards;

/// <summary>Lets a hidden card pop up among strokes of chalk, which spread and fade.</summary>
abstract class CardReveal<TCard> : Component where TCard : Widget, new()
{
    const float PopTime = 0.12f, LineTime = 0.4f;

    readonly ScaleTween pop;
    readonly AlphaTween fading = new() { From = 1f, To = 0f, Duration = LineTime, Curve = Curve.EaseIn, Enabled = false };
    readonly ScaleTween spreading = new()
    {
        From = new(0.85f),
        To = new(1.1f),
        Duration = LineTime,
        Curve = Curve.EaseOut,
        Enabled = false,
    };

    /// <param name="away">Distance of the strokes of chalk from the card's middle.</param>
    protected CardReveal(float away)
    {
        On = false;
        Children =
        [
            new Slab { Name = "Lines", With = [fading, spreading], Children = [.. ChalkRays.Ring(16, away, 26)] },
            new SceneObject
            {
                Components = [pop = new ScaleTween { Enabled = false, WhenFinished = () => AnimationComplete?.Invoke() }],
                Children = [Card],
            },
        ];
    }

    /// <summary>Drawn above the strokes of chalk, also those of neighbouring cards.</summary>
    protected TCard Card { get; } = new() { Depth = 1 };

    public Action? AnimationComplete { get; init; }

    /// <summary>Whether the card still has to be revealed, for instance after another pop-up has closed.</summary>
    public bool Waits { get; protected set; }

    public void PlayAnimation()
    {
        if (!Waits) return;
        Waits = false;
        On = true;
        JukeBox.Instant.Play(UIDefine.SFX_RewardItem, false);
        fading.Object.RestartTweens();
        TweenUtils.Set(pop, new Vector3(0.6f), Vector3.One, PopTime, Curve.EaseIn);
    }
}

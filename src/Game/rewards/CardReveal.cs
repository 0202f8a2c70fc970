namespace Felthaven.Game.Rewards;

/// <summary>A card that nobody has seen yet. It jumps out among strokes of chalk.</summary>
abstract class CardReveal<TCard> : Component where TCard : Widget, new()
{
    const float PopTime = 0.12f, LineTime = 0.4f;

    readonly ScaleTween pop;
    readonly AlphaTween fading = new() { From = 1f, To = 0f, Duration = LineTime, Curve = Curve.EaseIn, Enabled = false };
    readonly ScaleTween spreading = new() { From = new(0.85f), To = new(1.1f), Duration = LineTime, Curve = Curve.EaseOut, Enabled = false };

    /// <param name="away">The strokes of chalk, from the card's middle.</param>
    protected CardReveal(float away)
    {
        On = false;
        Children =
        [
            new Slab { Name = "Lines", With = [fading, spreading], Children = [.. ChalkRays.Ring(16, away, 26)] },
            new SceneObject { Components = [pop = new ScaleTween { Enabled = false, WhenFinished = () => AnimationComplete?.Invoke() }], Children = [Card] },
        ];
    }

    /// <summary>The strokes around it run behind all others.</summary>
    protected TCard Card { get; } = new() { Depth = 1 };

    public Action? AnimationComplete { get; init; }

    /// <summary>It waits until another pop-up has been closed.</summary>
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

namespace Felthaven.Game.Shop.Currencies;

/// <summary>Shown for bought money: a coin that shrinks, rests a moment, and then rises and fades.</summary>
public sealed class CoinPurchaseAnimation : Widget
{
    const float ShrinkTime = 0.35f, Rest = 0.25f, FadeTime = 0.35f, RiseTime = 0.4f;

    static readonly Vector3 start = new(0f, -24f, 0f), end = new(0f, 44f, 0f), small = new(0.2f, 0.2f, 1f);

    readonly Tween[] steps;

    /// <param name="side">Width and height at the start.</param>
    public CoinPurchaseAnimation(string picture, int side)
    {
        Size = (side, side);
        On = false;
        Children = [new Sprite(picture, side, side)];
        With = steps =
        [
            new ScaleTween { To = small, Duration = ShrinkTime, Curve = Curve.EaseInOut, Enabled = false },
            new AlphaTween { To = 0f, Duration = FadeTime, Delay = ShrinkTime + Rest, Enabled = false },
            new PositionTween
            {
                From = start,
                To = end,
                Duration = RiseTime,
                Delay = ShrinkTime + Rest,
                Enabled = false,
                WhenFinished = Hide,
            },
        ];
    }

    /// <summary>Starts again if the coin is still moving.</summary>
    public void Play()
    {
        On = true;
        foreach (Tween step in steps)
        {
            step.Reset();
            step.Enabled = true;
        }
    }

    protected override void Paint(Canvas canvas) { }

    void Hide() => On = false;
}

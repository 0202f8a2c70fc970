// Dormant until the game has to fade the whole screen to black between two pictures.
namespace Felthaven.Game.Dormant;

/// <summary>Covers the whole screen in black, in real time: it works while the game stands still, too.</summary>
public sealed class BlackFader : Component
{
    readonly Box cover;
    readonly AlphaTween tween;

    public BlackFader()
    {
        With =
        [
            cover = new Box(Colour.Black, Screen.UnitsWide, Screen.UnitsHigh) { Alpha = 0f },
            new HitArea(),
            tween = new AlphaTween { RealTime = true, Enabled = false },
        ];
    }

    public void ToBlack(float seconds, Action? then = null) => Fade(1f, seconds, then);

    public void FromBlack(float seconds, Action? then = null) => Fade(0f, seconds, then);

    void Fade(float to, float seconds, Action? then)
    {
        // The cover is never switched off: while it is transparent, touches pass through it.
        tween.Finished.Clear();
        if (then != null) tween.Finished.AddOnce(then);
        (tween.From, tween.To, tween.Duration) = (cover.Alpha, to, seconds);
        tween.Reset();
        tween.PlayForward();
    }
}

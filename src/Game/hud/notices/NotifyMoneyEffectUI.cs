namespace Felthaven.Game.Hud.Notices;

/// <summary>
/// Shows a payment: four coins fly in from the payer, a number counts up between them, and all of it flies on to the receiver. A new
/// payment replaces the current one.
/// </summary>
public sealed class NotifyMoneyEffectUI : Widget
{
    public enum MoneyEffType
    {
        EffTable = 0,
        EffPlayer = 1,
    }

    public const int Steps = 21;

    const int Coins = 4;
    const float StepTime = 0.05f;
    const float Gap = 0.1f;
    const float Flight = 0.4f;

    /// <summary>Seconds until the coins fly on. Before that, the full sum can be read for a moment.</summary>
    const float CoinsLeave = Steps * StepTime + 0.4f;
    const float NumberLeaves = CoinsLeave + Coins * Gap;
    const float Over = NumberLeaves + 0.5f;

    /// <summary>Seconds for which small coins fly apart where the money has arrived, and the height of that place.</summary>
    const float SplashTime = 0.45f, SplashHeight = 312f;
    const int Splashes = 9;

    const float DigitStep = 40f, GroupStep = 30f, DigitWide = 39f, DigitHigh = 51f;
    const float NumberScale = 0.85f;
    const float CoinSize = 56f;

    static readonly Vector2 numberPlace = new(0f, -40f);
    static readonly Colour shade = Palette.Ink0.WithAlpha(0.55f);
    static readonly string[] pictures = [.. Enumerable.Range(0, 10).Select(static digit => $"InGame_Combo_{digit}")];

    readonly (Vector2 Place, float Scale)[] gathered = new (Vector2, float)[Coins];
    readonly List<(float X, int Digit)> number = [];
    long amount, shown;
    float time = Over + SplashTime;
    Vector2 from, to;

    public NotifyMoneyEffectUI() => Name = "MoneyEffect";

    public bool isFinish => time >= Over;

    /// <summary>The amount that is shown at the moment, while the number counts up.</summary>
    public long Shown => shown;

    /// <summary>Digits of the amount shown, from the right, with a gap after every third one.</summary>
    public IReadOnlyList<(float X, int Digit)> Number => number;

    /// <param name="receiver">Seat of the player who is paid. If the money goes into the pot, seat of the player who pays.</param>
    public void Show(MoneyEffType type, int receiver, long changeMoney)
    {
        bool toPlayer = type == MoneyEffType.EffPlayer;
        float side = receiver == 0 ? -1f : 1f;
        from = new Vector2(toPlayer ? -side * 120f : side * 120f, 360f);
        to = toPlayer ? new Vector2(side * 120f, 350f) : new Vector2(0f, 330f);
        for (int i = 0; i < Coins; i++)
        {
            gathered[i] = (
                new Vector2(Stage.Random.Fraction(-10f, 10f), 40f + Stage.Random.Fraction(0f, 20f)), Stage.Random.Fraction(0.6f, 1.2f));
        }

        amount = Math.Max(0, changeMoney);
        time = 0f;
        SetMoneyValue(0);
    }

    protected override void OnMotion()
    {
        if (time >= Over + SplashTime) return;
        time += Clock.Delta;
        // The small addition keeps rounding errors from delaying a step.
        long step = Math.Min(Steps, (long)(time / StepTime + 0.001f));
        long value = (long)((Int128)amount * step / Steps);
        if (value != shown) SetMoneyValue(value);
    }

    protected override void Paint(Canvas canvas)
    {
        if (isFinish)
        {
            PaintSplash(canvas, (time - Over) / SplashTime);
            return;
        }

        for (int i = 0; i < Coins; i++)
            PaintCoin(canvas, gathered[i].Place, gathered[i].Scale, time - i * Gap, time - CoinsLeave - i * Gap);
        float leaves = Share(time - NumberLeaves);
        if (leaves >= 1f) return;
        Vector2 middle = Vector2.Lerp(numberPlace, to, leaves);
        float scale = float.Lerp(NumberScale, 0.3f, leaves);
        float alpha = 1f - 0.9f * leaves;
        foreach ((float x, int digit) in number)
        {
            Vector2 place = middle + new Vector2(x * scale, 0f);
            float wide = digit == 1 ? DigitWide * 0.72f : DigitWide;
            // Each digit has a shadow, since a ball below it may be just as light.
            canvas.Sprite(
                pictures[digit], Rect.Centred(place + new Vector2(2f, -3f) * scale, wide * scale, DigitHigh * scale), shade.Faded(alpha));
            canvas.Sprite(pictures[digit], Rect.Centred(place, wide * scale, DigitHigh * scale), Colour.White.WithAlpha(alpha));
        }
    }

    void PaintCoin(Canvas canvas, Vector2 rest, float size, float comes, float goes)
    {
        float there = Share(comes), gone = Share(goes);
        if (comes < 0f || gone >= 1f) return;
        Vector2 place = Vector2.Lerp(Vector2.Lerp(from, rest, there), to, gone);
        float scale = CoinSize * float.Lerp(float.Lerp(0.1f, size, there), 0.3f, gone);
        canvas.Sprite("gold_single", Rect.Centred(place, scale, scale), Colour.White.WithAlpha(float.Lerp(0.3f, 1f, there) - 0.5f * gone));
    }

    /// <param name="part">How much of the splash is over, from 0 to 1.</param>
    void PaintSplash(Canvas canvas, float part)
    {
        if (part >= 1f) return;
        float far = Curve.EaseOut.At(part);
        for (int i = 0; i < Splashes; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Splashes);
            Vector2 place = new(to.X + (62f * far * sine), SplashHeight + (38f * far * cosine) - (24f * part * part));
            float size = i % 2 == 0 ? 20f : 15f;
            canvas.Sprite("gold_single", Rect.Centred(place, size, size), Colour.White.WithAlpha(1f - (part * part)));
        }
    }

    static float Share(float seconds) => Curve.EaseOut.At(Math.Clamp(seconds / Flight, 0f, 1f));

    void SetMoneyValue(long money)
    {
        shown = money;
        number.Clear();
        int count = 1;
        for (long rest = money / 10; rest > 0; rest /= 10) count++;
        float x = (count - 1) * DigitStep / 2f + count / 3 * GroupStep / 2f;
        for (int i = 0; i < count; i++, money /= 10, x -= DigitStep)
        {
            if (i > 0 && i % 3 == 0) x -= GroupStep;
            number.Add((x, (int)(money % 10)));
        }
    }
}

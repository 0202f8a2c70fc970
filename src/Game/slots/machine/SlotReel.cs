using static Felthaven.Game.Slots.Machine.ReelMotion;

namespace Felthaven.Game.Slots.Machine;

/// <summary>
/// A reel of a slot machine. While it turns, the symbol at which it will stop is left out, so that a rare one is seen only at the end.
/// </summary>
public sealed class SlotReel : Widget
{
    public const int ReelWidth = 270, ReelHeight = 304;

    const float Symbol = 146f, Edge = 2f;

    /// <summary>How many symbols are in sight or about to come.</summary>
    const int Cards = 5;

    /// <summary>From this speed on, in units a second, a symbol is drawn as a streak.</summary>
    const float Streak = 900f;

    const float PulseTime = 1f, PulseSize = 0.05f, RingTime = 0.7f;

    static readonly PlaneStyle ring = new() { Radius = PlaneStyle.Round, Edge = new EdgeLine(5f, new GradientStop(0f, Colour.White)) };
    static readonly PlaneStyle omen = ring with { Radius = 20f };

    readonly BS_SLOTREEL_TABLE?[] cards = new BS_SLOTREEL_TABLE?[Cards];
    readonly List<BS_SLOTREEL_TABLE> deck = [];

    BS_SLOTREEL_TABLE? result;
    int shown;
    bool isCaught;
    float pulse = float.PositiveInfinity;

    public SlotReel() => Size = (ReelWidth, ReelHeight);

    public ReelMotion Motion { get; } = new();

    /// <summary>Called when the reel stands still, so that the next one may stop.</summary>
    public Action? SlotReelStop { get; init; }

    /// <summary>Puts the symbols of a machine on the reel, in random order.</summary>
    public void SetSlotInfo(SlotMachineInfo info)
    {
        deck.Clear();
        deck.AddRange(TableUtil.Slots.SlotReel_BySlotNum.GetValueOrDefault(info.Index) ?? []);
        Stage.Random.Shuffle(deck);
        Motion.Rest();
        (result, pulse) = (null, float.PositiveInfinity);
        for (int i = 0; i < Cards; i++) Show(Motion.Newest - i);
        shown = Motion.Newest;
    }

    /// <param name="symbol">Null to stop between two symbols.</param>
    /// <param name="hasOmen">Whether the reel keeps the player waiting before it stops.</param>
    public void StartReel(BS_SLOTREEL_TABLE? symbol, bool hasOmen)
    {
        result = symbol;
        if (symbol != null) deck.Remove(symbol);
        (isCaught, pulse) = (false, float.PositiveInfinity);
        Motion.Begin(hasOmen, symbol == null, Cards);
        shown = Motion.Newest;
    }

    public void Advance(float seconds)
    {
        pulse += seconds;
        if (!Motion.IsTurning) return;
        Phase before = Motion.Now;
        Motion.Advance(seconds);
        while (shown < Motion.Newest) Show(++shown);
        if (before != Motion.Now) Changed(Motion.Now);
    }

    /// <summary>Makes the symbol on the line pulse.</summary>
    public void SetFocus()
    {
        if (result != null) pulse = 0f;
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area, window = area.Grown(-Edge);
        canvas.Sprite("reel_well", area, Colour);
        canvas.PushClip(window);
        for (int i = 0; i < Cards; i++) PaintSymbol(canvas, area.Centre, shown - i);
        if (pulse < RingTime && result is { eff_Type: not SLOTREEL_EFFECT_TYPE.EFFECT_NONE }) PaintRing(canvas, area.Centre);
        canvas.PopClip();
        canvas.Sprite("reel_shade", area, Colour);
        if (Motion.Now == Phase.Omen) canvas.Plane(omen, area, Palette.One.Faded(Colour.Alpha));
    }

    void PaintSymbol(Canvas canvas, Vector2 line, int number)
    {
        if (Card(number) is not { } card) return;
        Vector2 place = line + new Vector2(0f, number * Step - Motion.Way);
        if (MathF.Abs(place.Y - line.Y) > (ReelHeight + Step) / 2f) return;
        bool isFocus = number == Motion.Target && pulse < 2f * PulseTime;
        float side = Symbol * (isFocus ? 1f + PulseSize * MathF.Sin(pulse / PulseTime * MathF.PI / 2f) : 1f);
        if (Motion.Haste < Streak)
        {
            canvas.Sprite(card.icon_Name, Rect.Centred(place, side, side), Colour);
            return;
        }

        // Several faint copies along the symbol's way look like a streak.
        float apart = Motion.Haste / 300f;
        for (int i = -2; i <= 2; i++)
            canvas.Sprite(card.icon_Name, Rect.Centred(place + new Vector2(0f, i * apart), side, side), Colour.Faded(0.3f));
    }

    void PaintRing(Canvas canvas, Vector2 line)
    {
        float share = pulse / RingTime, side = Symbol * (1f + 0.7f * Curve.EaseOut.At(share));
        canvas.Plane(ring, Rect.Centred(line, side, side), ColourOf(result!.eff_Type).Faded((1f - share) * Colour.Alpha));
    }

    static Colour ColourOf(SLOTREEL_EFFECT_TYPE effect) => effect switch
    {
        SLOTREEL_EFFECT_TYPE.EFFECT_BIGWIN => Palette.Good,
        SLOTREEL_EFFECT_TYPE.EFFECT_MEGAWIN => Palette.Balls[4],
        SLOTREEL_EFFECT_TYPE.EFFECT_ULTRAWIN => Palette.ClubBattle,
        _ => Palette.Epic,
    };

    void Changed(Phase now)
    {
        if (now == Phase.Omen) JukeBox.Instant.Play("POOL_SLOT_REEL_OMEN", true);
        if (now >= Phase.Target && !isCaught) Catch();
        if (now == Phase.Bounce) JukeBox.Instant.Play("POOL_SLOT_REEL_STOP", false);
        if (now == Phase.Result) Stop();
    }

    /// <summary>Puts the spin's result in place of the last symbol that came in, which is still out of sight.</summary>
    void Catch()
    {
        isCaught = true;
        if (result != null) cards[Place(Motion.Target!.Value)] = result;
    }

    void Stop()
    {
        if (result != null)
        {
            deck.Add(result);
            if (result.eff_Type != SLOTREEL_EFFECT_TYPE.EFFECT_NONE) pulse = 0f;
            if (result.eff_Type == SLOTREEL_EFFECT_TYPE.EFFECT_JOKER) JukeBox.Instant.Play("POOL_SLOT_REEL_JOKER", false);
        }

        SlotReelStop?.Invoke();
    }

    void Show(int number) => cards[Place(number)] = deck.Count == 0 ? null : deck[(number % deck.Count + deck.Count) % deck.Count];

    BS_SLOTREEL_TABLE? Card(int number) => cards[Place(number)];

    static int Place(int number) => (number % Cards + Cards) % Cards;
}

/*
 * Animates a prize box through three calls: Close drops it and starts the rattle, Swell enlarges
 * it over a given time, and Burst blows it up and fades it out. Between Close and Burst, OnFrame
 * swaps the picture and tilts the box at shrinking intervals. Close also resets what an earlier
 * round left behind, so the same box can be used again.
 */
namespace Felthaven.Game.Slots.Prizes;

/// <summary>A box that rattles and blinks faster and faster, swells, and bursts.</summary>
sealed class TremblingBox : Component
{
    const float SlowestBlink = 0.2f, FastestBlink = 0.03f, Quicker = 0.02f, EveryTime = 0.15f;
    const float Lean = 3.5f, Swollen = 1.25f, DropTime = 0.3f, BurstTime = 0.14f;

    static readonly string[] lights = ["fx_slot_bonus_box_spin1", "fx_slot_bonus_box_spin2"];

    readonly Sprite box = new(lights[0], 176, 176);
    readonly PositionTween drop = new() { Enabled = false };
    readonly ScaleTween swelling = new() { Enabled = false };
    readonly AlphaTween vanishing = new() { Enabled = false };
    readonly Emitter leak = Sights(0), burst = Sights(46);

    float age, untilBlink;
    bool lit, closed;

    public TremblingBox()
    {
        box.With = [drop, swelling, vanishing];
        (leak.Rate, leak.Loops, leak.Direction) = (36f, true, new(50f, 130f));
        Children = [box, leak, burst];
        Effects.Lift(Object, box);
    }

    /// <summary>Drops the closed box onto the cloth.</summary>
    public void Close()
    {
        (age, untilBlink, lit, closed) = (0f, SlowestBlink, false, true);
        // The tweens stop before alpha and scale are reset, as a finished burst has left the box
        // transparent and at 1.7 times its size.
        leak.On = burst.On = vanishing.Enabled = swelling.Enabled = false;
        box.Alpha = 1f;
        box.Object.Scale = Vector3.One;
        TweenUtils.Set(drop, new Vector3(0f, 260f, 0f), Vector3.Zero, DropTime, Curve.BounceIn);
    }

    /// <summary>Makes the box grow, while sparks come out of it.</summary>
    public void Swell(float seconds)
    {
        leak.On = true;
        TweenUtils.Set(swelling, Vector3.One, new Vector3(Swollen), seconds, Curve.EaseIn);
    }

    public void Burst()
    {
        closed = leak.On = false;
        // Growth starts from the size at which Swell ends, so the box doesn't jump if Swell has
        // run its full time.
        TweenUtils.Set(swelling, new Vector3(Swollen), new Vector3(1.7f), BurstTime, Curve.EaseOut);
        TweenUtils.Set(vanishing, 1f, 0f, BurstTime, Curve.EaseIn);
        burst.On = true;
    }

    protected override void OnFrame()
    {
        // After Burst the box keeps its last picture and tilt while it fades.
        if (!closed) return;
        age += Clock.Delta;
        untilBlink -= Clock.Delta;
        if (untilBlink > 0f) return;
        lit = !lit;
        // The wait shrinks by 0.02 s for each full 0.15 s of age: at 0.5 s three steps have
        // passed, which gives 0.14 s. From the ninth step on, FastestBlink is the limit.
        untilBlink = Math.Max(FastestBlink, SlowestBlink - Quicker * (int)(age / EveryTime));
        box.Picture = lights[lit ? 1 : 0];
        box.Object.Angles = new Vector3(0f, 0f, lit ? Lean : -Lean);
    }

    static Emitter Sights(int burst) => new("sight")
    {
        Burst = burst,
        Speed = new(180f, 760f),
        Size = new(8f, 22f),
        EndSize = 0.3f,
        Life = new(0.5f, 1.1f),
        Drag = 2.2f,
        Spin = new(-200f, 200f),
        Colour = Palette.One,
        On = false,
    };
}

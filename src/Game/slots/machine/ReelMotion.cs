namespace Felthaven.Game.Slots.Machine;

/// <summary>
/// How a reel turns: it speeds up, turns until it may stop, then slows down until a symbol that has just come in reaches the line. It runs
/// a little too far and falls back. Distances are in interface units.
/// </summary>
public sealed class ReelMotion
{
    /// <summary>Distance from one symbol to the next.</summary>
    public const float Step = 164f;

    /// <summary>How many steps above the line a symbol comes in, still out of sight.</summary>
    const float ComesIn = 2.5f;

    const float Fast = 3500f, Slow = 2000f, OmenHaste = 1.5f;
    const float AccelTime = 0.41f, RollTime = 0.41f, SlowTime = 0.31f, OmenTime = 2.5f, Scatter = 0.1f;
    const float TooFar = 10f, BounceTime = 0.1f;
    const float BetweenSymbols = 1.5f;

    float timer, scatter, speed, stop;
    int target;

    public enum Phase
    {
        Idle,
        Start,
        Roll,
        Omen,
        Slowdown,
        Target,
        Bounce,
        Result,
    }

    public Phase Now { get; private set; }

    /// <summary>How far the reel has turned. Symbol n is on the line at n steps.</summary>
    public float Way { get; private set; }

    /// <summary>
    /// Speed in units a second, for drawing fast symbols as streaks. 0 when the reel is about to stop, so that its symbols are sharp.
    /// </summary>
    public float Haste => Now is Phase.Start or Phase.Roll or Phase.Omen or Phase.Slowdown ? speed : 0f;

    /// <summary>Whether the reel may stop by itself. Until then it goes on turning.</summary>
    public bool StopSlot { get; set; }

    /// <summary>Number of the last symbol that has come in above the line.</summary>
    public int Newest => (int)MathF.Floor(Way / Step + ComesIn);

    /// <summary>Number of the symbol that will stop on the line, unless the reel stops between two. Null until it is known.</summary>
    public int? Target => Now >= Phase.Target ? target : null;

    public bool HasOmen { get; private set; }

    public bool IsHalfLine { get; private set; }

    public bool IsTurning => Now is not (Phase.Idle or Phase.Result);

    /// <param name="hasOmen">Whether the reel turns faster once more before it slows down.</param>
    /// <param name="isHalfLine">Whether the reel stops between two symbols.</param>
    /// <param name="symbols">
    /// How many symbols make one round. Each spin starts in the first round, or the numbers would grow for ever.
    /// </param>
    public void Begin(bool hasOmen, bool isHalfLine, int symbols)
    {
        (HasOmen, IsHalfLine, StopSlot) = (hasOmen, isHalfLine, false);
        Way %= Step * symbols;
        speed = 0f;
        Enter(Phase.Start);
    }

    /// <summary>Slows the reel down at once, because the player doesn't want to wait.</summary>
    public void Hurry()
    {
        if (Now is not (Phase.Start or Phase.Roll or Phase.Omen)) return;
        speed = Fast;
        Slowdown();
    }

    public void Rest() => Now = Phase.Idle;

    public void Advance(float seconds)
    {
        if (!IsTurning) return;
        timer += seconds;
        switch (Now)
        {
            case Phase.Start:
                speed = Fast * MathF.Min(1f, timer / AccelTime);
                if (timer >= AccelTime) Enter(Phase.Roll);
                break;
            case Phase.Roll:
                if (timer < RollTime + scatter || !StopSlot) break;
                if (HasOmen) Enter(Phase.Omen);
                else Slowdown();
                break;
            case Phase.Omen:
                speed = Fast * OmenHaste;
                if (timer >= OmenTime + scatter) Slowdown();
                break;
            case Phase.Slowdown:
                speed = MathF.Max(Slow, Slow + (Fast - Slow) * (1f - timer / SlowTime));
                if (timer >= SlowTime + scatter && Newest > target) Aim();
                break;
            case Phase.Bounce:
                Bounce();
                return;
        }

        Way += speed * seconds;
        if (Now != Phase.Target || Way < stop) return;
        Way = stop;
        Enter(Phase.Bounce);
    }

    /// <summary>Begins to slow down. The reel stops at a symbol that comes in after this.</summary>
    void Slowdown()
    {
        target = Newest;
        Enter(Phase.Slowdown);
    }

    void Aim()
    {
        target = Newest;
        stop = Step * (target + (IsHalfLine ? BetweenSymbols : 0f));
        speed = Slow;
        Enter(Phase.Target);
    }

    void Bounce()
    {
        float share = timer / BounceTime;
        Way = stop + TooFar * (share < 1f ? share : MathF.Max(0f, 2f - share));
        if (share >= 2f) Now = Phase.Result;
    }

    void Enter(Phase next)
    {
        (Now, timer) = (next, 0f);
        scatter = Stage.Random.Fraction(-Scatter, Scatter);
    }
}

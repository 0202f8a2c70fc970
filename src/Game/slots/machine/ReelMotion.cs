namespace Felthaven.Game.Slots.Machine;

/// <summary>
/// How a reel turns: up to speed, round and round until it may stop, then slower until the last symbol that came in meanwhile reaches
/// the line. It runs a little too far and falls back. Distances are in interface units.
/// </summary>
public sealed class ReelMotion
{
    /// <summary>From one symbol to the next.</summary>
    public const float Step = 164f;

    /// <summary>A symbol comes in so many steps above the line, where nobody sees it yet.</summary>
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

    /// <summary>How far it has turned. Symbol n is on the line at n steps.</summary>
    public float Way { get; private set; }

    /// <summary>Distance of two pictures, so that a fast symbol can be drawn as a streak.</summary>
    public float Haste => Now is Phase.Start or Phase.Roll or Phase.Omen or Phase.Slowdown ? speed : 0f;

    /// <summary>It may leave its round.</summary>
    public bool StopSlot { get; set; }

    /// <summary>The last symbol that has come in.</summary>
    public int Newest => (int)MathF.Floor(Way / Step + ComesIn);

    /// <summary>The one that is meant for the line; null until it is known.</summary>
    public int? Target => Now >= Phase.Target ? target : null;

    public bool HasOmen { get; private set; }

    public bool IsHalfLine { get; private set; }

    public bool IsTurning => Now is not (Phase.Idle or Phase.Result);

    /// <param name="hasOmen">It turns faster once more before it slows down.</param>
    /// <param name="isHalfLine">It stops between two symbols.</param>
    /// <param name="symbols">After so many it begins anew: numbers must not grow for ever.</param>
    public void Begin(bool hasOmen, bool isHalfLine, int symbols)
    {
        (HasOmen, IsHalfLine, StopSlot) = (hasOmen, isHalfLine, false);
        Way %= Step * symbols;
        speed = 0f;
        Enter(Phase.Start);
    }

    /// <summary>The player has waited long enough.</summary>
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

    /// <summary>From here on symbols come in that may be meant.</summary>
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

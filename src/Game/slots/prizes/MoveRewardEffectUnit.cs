namespace Felthaven.Game.Slots.Prizes;

/// <summary>A prize that flies from the reels to the place where it is counted: first straight up, then in a curve.</summary>
sealed class MoveRewardEffectUnit : Component
{
    const float WaitTime = 0.02f, Speed = 700f, Turning = 10f, Near = 15f;

    readonly Sprite icon = new("", 52, 52);
    readonly Emitter burst = new("sight")
    {
        Burst = 18,
        Speed = new(120f, 420f),
        Size = new(8f, 16f),
        EndSize = 0.3f,
        Life = new(0.4f, 0.8f),
        Drag = 2.4f,
        InSceneSpace = true,
    };
    readonly Emitter tail = new("sight")
    {
        Rate = 60f,
        Loops = true,
        Speed = new(0f, 40f),
        Size = new(6f, 12f),
        EndSize = 0.2f,
        Life = new(0.25f, 0.5f),
        Colour = Palette.One,
        InSceneSpace = true,
    };

    Vector2 target, direction;
    Action? arrived;
    float waits;

    public MoveRewardEffectUnit()
    {
        On = false;
        With = [new Panel { Depth = 2 }];
        Children = [tail, icon, burst];
    }

    public bool IsActive => On;

    /// <summary>Starts a flight. A prize that is still flying arrives at once.</summary>
    public void Active(string picture, Vector2 from, Vector2 to, Action then)
    {
        Arrive();
        icon.Picture = picture;
        (At, target, direction, arrived, waits) = (from, to, Vector2.UnitY, then, WaitTime);
        On = true;
    }

    protected override void OnFrame()
    {
        waits -= Clock.Delta;
        if (waits > 0f) return;
        direction = Vector2.Normalize(direction + Vector2.Normalize(target - At) * (Clock.Delta * Turning));
        float step = Clock.Delta * Speed;
        At += direction * step;
        if (Vector2.Distance(At, target) < Math.Max(Near, step)) Arrive();
    }

    /// <summary>Ends the flight at once, wherever the prize is.</summary>
    public void Arrive()
    {
        if (!On) return;
        On = false;
        Action? then = arrived;
        arrived = null;
        then?.Invoke();
    }
}

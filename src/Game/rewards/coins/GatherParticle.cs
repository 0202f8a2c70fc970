namespace Felthaven.Game.Rewards.Coins;

/// <summary>Coins burst out and fly to the gold label, which counts up when the last one has arrived.</summary>
sealed class GatherParticle : Component
{
    const float Strength = 2.4f;

    readonly Emitter coins = new("gold_single")
    {
        Burst = 16,
        Duration = 0.1f,
        Speed = new(120f, 420f),
        Size = new(24f, 36f),
        EndSize = 0.7f,
        Life = new(0.8f, 1.2f),
        Drag = 3f,
        FadesFrom = 0.85f,
        On = false,
    };

    Vector2 target;

    public GatherParticle()
    {
        Children = [coins];
        With = [new Panel { Depth = 3 }];
    }

    public void Fly()
    {
        if (Stage.Find<MoneyRow>() is not { } money)
        {
            GlobalProfileInfo.Instant.StartUpdateMoney();
            return;
        }

        Vector3 place = Object.FromScenePoint(money.GoldPlace);
        target = new(place.X, place.Y);
        coins.On = true;
    }

    /// <summary>Ends the flight, and lets the gold label count up.</summary>
    public void Land()
    {
        if (!coins.On) return;
        coins.On = false;
        GlobalProfileInfo.Instant.StartUpdateMoney();
    }

    protected override void OnMotion()
    {
        if (!coins.On) return;
        foreach (ref Particle coin in coins.Alive)
        {
            // Coins spring apart first. Only later are they pulled to the label.
            float pull = Math.Clamp((coin.Share - 0.2f) / 0.8f, 0f, 1f);
            coin.Position = Vector2.Lerp(
                coin.Position, target, MathF.Sin(Math.Min(1f, Clock.Delta * Strength * 2f * pull) * MathF.PI / 2f));
        }

        if (coins.IsOver) Land();
    }
}

namespace Felthaven.Game.Rooms.Matching;

/// <summary>Coins that roll to the winner.</summary>
sealed class CoinRun : Widget
{
    const int Coins = 14;
    const float Side = 30f;
    const float Near = 6f;

    /// <summary>
    /// Seconds after which the coins disappear even if they haven't arrived, so that nobody waits long on a slow machine.
    /// </summary>
    const float Longest = 1.5f;

    readonly Vector2[] places = new Vector2[Coins];
    Vector2 target;
    float time;

    public CoinRun() => On = false;

    /// <summary>Starts the coins in the middle of the table. They disappear when they arrive.</summary>
    /// <param name="to">The coins' target, measured from this object.</param>
    public void Begin(Vector2 to)
    {
        (target, time) = (to, 0f);
        for (int i = 0; i < Coins; i++)
        {
            places[i] = new Vector2(Stage.Random.Whole(-70, 71), Stage.Random.Whole(-70, 71));
        }

        On = true;
    }

    protected override void OnFrame()
    {
        time += Clock.Delta;
        float share = MathF.Sin(MathF.Min(0.5f, Clock.Delta) * MathF.PI);
        bool all = true;
        for (int i = 0; i < Coins; i++)
        {
            // The coins start one after the other.
            if (time > i * 0.03f) places[i] = Vector2.Lerp(places[i], target, MathF.Min(1f, 3f * share));
            all &= Vector2.Distance(places[i], target) < Near;
        }

        if (all || time >= Longest) On = false;
    }

    protected override void Paint(Canvas canvas)
    {
        foreach (Vector2 place in places)
        {
            if (Vector2.Distance(place, target) >= Near) canvas.Sprite("gold_single", Rect.Centred(place, Side, Side), Colour);
        }
    }
}

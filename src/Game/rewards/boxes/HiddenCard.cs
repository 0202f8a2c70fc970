namespace Felthaven.Game.Rewards.Boxes;

/// <summary>
/// A card that slides out from behind a box, face down. Several form a fan. It keeps its size, since growing pictures aren't sharp.
/// </summary>
sealed class HiddenCard : Component
{
    const float FlightTime = 0.28f, FanRadius = 560f, BetweenCards = 8.5f;

    static readonly Vector2 mouth = new(0f, -90f), hand = new(0f, -380f);

    readonly PositionTween flight = new() { Enabled = false };
    readonly Vector2 goal;

    public HiddenCard(int place, int count)
    {
        float lean = ((count - 1) / 2f - place) * BetweenCards;
        (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(lean));
        goal = hand + new Vector2(-sine, cosine) * FanRadius;
        With = [flight];
        Object.Angles = new(0f, 0f, lean);
        Object.Scale = new(count == 1 ? 1.2f : 0.8f);
        Children = [new Slab(Planes.PrizeShadow, 130, 180), new Sprite("card_back", 160, 218)];
    }

    protected override void OnStart() => TweenUtils.Set(flight, new Vector3(mouth, 0f), new Vector3(goal, 0f), FlightTime, Curve.EaseOut);
}

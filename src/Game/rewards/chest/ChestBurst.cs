namespace Felthaven.Game.Rewards.Chest;

/// <summary>Small pieces and two balls burst out of an opening chest and fall.</summary>
static class ChestBurst
{
    public const string Template = "FX/FX_CHEST_BOX";

    [Template(Template)]
    public static SceneObject Build() => new()
    {
        Children =
        [
            Springing("sight", 14, 16f, Palette.One), Springing("sight", 14, 12f, Palette.Chalk),
            Springing("ball_blue", 1, 34f, Colour.White), Springing("ball_red", 1, 34f, Colour.White),
        ],
    };

    /// <summary>Throws pictures up once and lets them fall.</summary>
    public static Emitter Springing(string picture, int count, float size, Colour colour) => new(picture)
    {
        Burst = count,
        Speed = new(380f, 760f),
        Direction = new(35f, 145f),
        Pull = new(0f, -1300f),
        Size = new(0.7f * size, size),
        Life = new(0.9f, 1.3f),
        Spin = new(-240f, 240f),
        Colour = colour,
    };
}

namespace Felthaven.Game.Rewards.Daily;

/// <summary>Places on the pop-up of login rewards, counted from the screen's upper left corner.</summary>
static class DailyPlaces
{
    public static Vector2 Of(float right, float down) => new(right - Screen.UnitsWide / 2f, Screen.UnitsHigh / 2f - down);

    public static SceneObject Sight(float right, float down) => new Sprite("sight", 8, 8) { Colour = Palette.Ink2, At = Of(right, down) };
}

// Dormant until colours are worked out from their hue.
namespace Felthaven.Game.Dormant;

public static class ColorUtility
{
    /// <summary>Hue, saturation and brightness from 0 to 1.</summary>
    public static Colour HsvtoRgb(float h, float s, float v)
    {
        float sixth = h * 6f;
        return Colour.Of(Part(5f), Part(3f), Part(1f));

        // Around the colour wheel, red, green and blue are each at full for one third, at their lowest for another, and rise or fall in
        // between.
        float Part(float shift)
        {
            float place = (shift + sixth) % 6f;
            return v - v * s * Math.Clamp(Math.Min(place, 4f - place), 0f, 1f);
        }
    }
}

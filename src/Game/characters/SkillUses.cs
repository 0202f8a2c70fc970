namespace Felthaven.Game.Characters;

/// <summary>How often a character's skill may still fire today, as a number and a bar.</summary>
public sealed class SkillUses : Widget
{
    const int High = 7;

    readonly Label count;
    readonly PlaneStyle track;
    readonly bool hasWords;
    float length;
    Colour fill;

    /// <param name="room">Length of the full bar.</param>
    /// <param name="isOnChalk">Whether it lies on a light background, where there is room for words.</param>
    public SkillUses(int room, bool isOnChalk = false)
    {
        Size = (room, High);
        hasWords = isOnChalk;
        track = isOnChalk ? Planes.RailOnChalk : Planes.Rail;
        Children =
        [
            count = new Label("", isOnChalk ? TextStyles.Caption.Quiet() : TextStyles.Value)
            {
                Pivot = Pivot.Right,
                At = new(-room / 2f - 8f, 0f),
            },
        ];
    }

    public void Set(CharacterData_Global character) =>
        Set(
            character.Owned ? character.charSkillMaxCount - NetData.Instant.GetCharSkillUseCount(character) : 0,
            character.charSkillMaxCount);

    public void Set(int left, int most)
    {
        count.Text = hasWords ? Say.OfLeftToday(left, most) : $"{left}/{most}";
        (length, fill) = Measure(left, most, Width);
    }

    /// <summary>
    /// Green from four fifths, red up to two fifths. Both limits are floats, since 2f / 5f would be more than the double 0.4.
    /// </summary>
    public static (int Length, Colour Fill) Measure(int left, int most, int room)
    {
        float share = left < 1 ? 0f : left / (float)most;
        return (share > 0f ? (int)(share * room) : 1, share >= 0.8f ? Palette.GoodLight : share > 0.4f ? Palette.One : Palette.RedLight);
    }

    protected override void Paint(Canvas canvas)
    {
        canvas.Plane(track, Area, Colour);
        canvas.Plane(Planes.White, Area with { Width = length }, fill.Faded(Colour.Alpha));
    }
}

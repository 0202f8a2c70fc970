namespace Felthaven.Game.Cues;

/// <summary>Power, aim, spin and time of a cue where bars have no room: a sign and a figure each.</summary>
sealed class CueFigures : Component
{
    const int Side = 18;

    /// <summary>Small enough for four figures of three digits side by side in a card.</summary>
    static readonly TextStyle letters = TextStyles.Value with { Size = 15 };

    readonly Label[] values =
        [.. Enumerable.Range(0, UIDefine.CueStatCount).Select(static _ => new Label("", letters) { Pivot = Pivot.Left })];

    /// <param name="width">Of a line, whose left end is at this component's place.</param>
    /// <param name="perLine">4 puts all figures into one line.</param>
    /// <param name="lineHeight">From one line to the next.</param>
    public CueFigures(int width, int perLine = UIDefine.CueStatCount, int lineHeight = 28)
    {
        for (int i = 0; i < values.Length; i++)
        {
            Vector2 place = new(i % perLine * (width / perLine), -(i / perLine) * lineHeight);
            values[i].At = place + new Vector2(Side + 4f, 0f);
            Children =
            [
                new Sprite(CueUtils.CueSpecialitySprite((CueStat)i), Side, Side) { At = place + new Vector2(Side / 2f, 0f) },
                values[i],
            ];
        }
    }

    public void Set(CueData cue)
    {
        int[] stats = cue.Stats;
        for (int i = 0; i < values.Length; i++) values[i].Text = $"{stats[i]}";
    }
}

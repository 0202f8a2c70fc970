namespace Felthaven.Game.Cues;

/// <summary>How rare a cue or a character is: one to four marks, and the word for it.</summary>
sealed class RarenessSign : Widget
{
    const float Side = 10f, Gap = 6f;

    static readonly int[] words = [(int)CueRareness.Normal, (int)CueRareness.Good, (int)CueRareness.Rare, (int)CueRareness.Legend];

    readonly Label word;
    int marks;
    Colour ink;

    public RarenessSign(TextStyle style)
    {
        base.Height = 20;
        Pivot = Pivot.Left;
        Children = [word = new Label("", style) { Pivot = Pivot.Left }];
    }

    public override int Width
    {
        get => (int)MathF.Round(marks * Side + Gap + word.Writing.Width);
        set { }
    }

    /// <param name="marks">From 1 to 4.</param>
    public static string WordOf(int marks) => Texts.Get(CueUtils.CueRarenessText(words[Math.Clamp(marks, 1, words.Length) - 1]));

    /// <summary>Shows the rareness of a cue.</summary>
    /// <param name="rareness">A value of <see cref="CueRareness"/>.</param>
    public void Set(int rareness) => SetMarks(CueUtils.CueRarenessMarks(rareness));

    /// <param name="shown">From 1 to 4.</param>
    public void SetMarks(int shown)
    {
        marks = Math.Clamp(shown, 1, words.Length);
        ink = Palette.Grades[marks - 1].MixedWith(Colour.White, 0.55f);
        word.Text = WordOf(marks);
    }

    protected override void OnLayout() => word.At = new(Area.Left + marks * Side + Gap, Area.Centre.Y);

    protected override void Paint(Canvas canvas)
    {
        for (int i = 0; i < marks; i++)
            canvas.Sprite("sight", Rect.Centred(new(Area.Left + (i + 0.5f) * Side, Area.Centre.Y), Side, Side), ink.Faded(Colour.Alpha));
    }
}

/*
 * Paints a row of stars, lit up to the grade and unlit up to the highest one. Set stores both
 * numbers, and from them follow the width and the painting.
 */
namespace Felthaven.Game.Cues;

/// <summary>The grade of a cue as stars, and behind them those that it could still earn.</summary>
sealed class GradeStars : Widget
{
    public const int Most = 6;

    readonly float step;
    int grade, highest;

    public GradeStars(int side, float step)
    {
        this.step = step;
        base.Height = side;
    }

    public override int Width
    {
        // Six stars of side 18 with step 16.4 take 18 + 5 * 16.4 = 100.
        get => highest == 0 ? 0 : (int)MathF.Round(Height + (highest - 1) * step);
        set { }
    }

    /// <summary>
    /// Pieces have a MaxGrade of 0, so their own grade sets the length.
    /// </summary>
    public void Set(ICueDataType cue) => Set(cue.Grade, Math.Min(Most, Math.Max(cue.Grade, cue.MaxGrade)));

    public void Set(int earned, int possible) => (grade, highest) = (earned, possible);

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        for (int i = 0; i < highest; i++)
            canvas.Sprite(
                i < grade ? UIDefine.CueGradeOn : UIDefine.CueGradeOff,
                new Rect(area.Left + i * step, area.Bottom, area.Height, area.Height),
                Colour);
    }
}

/*
 * Shows a number of wins on a round, half-transparent plate that stays hidden until Show receives
 * a number.
 */
using System.Globalization;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>How often a player has beaten the opponent.</summary>
sealed class ScoreMark : Slab
{
    static readonly PlaneStyle dark = new() { Radius = PlaneStyle.Round, Face = Palette.Ink0.WithAlpha(0.66f) };

    readonly Label number = new("", 48, Weight.Bold) { Colour = Palette.Chalk };

    public ScoreMark() : base(dark, 76, 76)
    {
        On = false;
        Children = [number];
    }

    /// <summary>Null hides the mark.</summary>
    public void Show(int? wins)
    {
        // Zero is a score like others and shows as "0"; only null hides the mark.
        On = wins != null;
        number.Text = wins?.ToString(CultureInfo.InvariantCulture) ?? "";
    }
}

/*
 * Builds an SVG group of random, slightly wavy strokes for the table's four rails. Each pass of
 * the loop defines the clip shapes of one flat and one upright rail, then the local function Lines
 * fills them. All passes share one builder and one random sequence, so an added, removed or
 * reordered draw changes every stroke after it.
 */
using System.Text;

namespace Felthaven.Game.Game.Look;

/// <summary>Long quiet lines that run along each rail and meet in the corners.</summary>
static class WoodGrain
{
    public static string Draw(string colour)
    {
        // The same wood every time, so that a resized window doesn't change it.
        var chance = new Random(11);
        var art = new StringBuilder("<g fill='none' stroke-linecap='round'>");
        const double Wide = TableShape.Wide;
        const double High = TableShape.High;
        foreach (int side in new[] { -1, 1 })
        {
            // A trapezoid 80 deep whose ends slant at 45 degrees, so that strokes of neighbouring
            // rails meet at the corner without crossing.
            art.Append($"<clipPath id='flat{side}'><path d='M{-Wide} {side * High}L{-Wide + 80} {side * (High - 80)}H{Wide - 80}L{Wide} {side * High}Z'/></clipPath>");
            art.Append($"<clipPath id='upright{side}'><path d='M{side * Wide} {-High}L{side * (Wide - 80)} {-High + 80}V{High - 80}L{side * Wide} {High}Z'/></clipPath>");
            Lines($"flat{side}", Wide, High, false);
            Lines($"upright{side}", High, Wide, true);

            void Lines(string clip, double along, double across, bool upright)
            {
                art.Append($"<g clip-path='url(#{clip})'>");
                for (double off = 1; off < 46; off += 1.2 + chance.NextDouble() * 2.6)
                {
                    // With along = 100, a stroke starts between -100 and -20 and ends between 20
                    // and 100, so each one crosses the rail's middle.
                    double from = -along + chance.NextDouble() * along * .8;
                    double to = along - chance.NextDouble() * along * .8;
                    double at = side * (across - off);
                    // At most 3.5 either way; the two control points take it with opposite signs,
                    // which gives a shallow S.
                    double bend = (chance.NextDouble() - .5) * 7;
                    double third = (to - from) / 3;
                    string line = upright
                        ? $"M{at:0.#} {from:0.#}C{at + bend:0.#} {from + third:0.#} {at - bend:0.#} {to - third:0.#} {at:0.#} {to:0.#}"
                        : $"M{from:0.#} {at:0.#}C{from + third:0.#} {at + bend:0.#} {to - third:0.#} {at - bend:0.#} {to:0.#} {at:0.#}";
                    art.Append($"<path d='{line}' stroke='{colour}' stroke-opacity='{.12 + chance.NextDouble() * .34:0.##}' stroke-width='{.7 + chance.NextDouble() * 1.7:0.##}'/>");
                }

                art.Append("</g>");
            }
        }

        return art.Append("</g>").ToString();
    }
}

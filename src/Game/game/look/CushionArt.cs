/*
 * Builds a piece of SVG text for the cushions of one table. Draw goes through the cushions once
 * and gathers bare outlines for the shadows and filled ones, each with a nose line, for the
 * cushions themselves. Slope writes one gradient for each side, which the fills find by its id.
 * The filters 'soft' and 'low' are only referred to here, so the picture around this piece has to
 * define them.
 */
using System.Text;

namespace Felthaven.Game.Game.Look;

/// <summary>The cushions. Those at the top and left turn away from the lamp and shade the bed; the others catch its light.</summary>
static class CushionArt
{
    public static string Draw(string cloth, bool pockets)
    {
        IReadOnlyList<TableShape.CushionShape> cushions = TableShape.Cushions(pockets);
        var shade = new StringBuilder();
        var planes = new StringBuilder();
        foreach (TableShape.CushionShape cushion in cushions)
        {
            string outline = Outline(cushion);
            // Has no fill of its own, so that it takes the colour of the group it is put in; the
            // same text serves both shadows.
            shade.Append($"<path d='{outline}'/>");
            planes.Append($"<path d='{outline}' fill='url(#cushion{cushion.Side})'/>");
            planes.Append(Nose(cushion));
        }

        // SVG paints in the order of the text: wide shadow, close shadow, then the cushions over
        // both. The clip ends at the cushions' backs, so the shifted shadows don't fall on the
        // rails.
        return $"""
            {Slope(TableShape.Side.Top, cloth, -.02, -.20)}{Slope(TableShape.Side.Left, cloth, .02, -.14)}
            {Slope(TableShape.Side.Right, cloth, -.04, .10)}{Slope(TableShape.Side.Bottom, cloth, .03, .19)}
            <clipPath id='bed'><rect x='{-TableShape.Long - TableShape.Cushion:0.##}' y='{-TableShape.Short - TableShape.Cushion:0.##}'
              width='{2 * (TableShape.Long + TableShape.Cushion):0.##}' height='{2 * (TableShape.Short + TableShape.Cushion):0.##}'/></clipPath>
            <g clip-path='url(#bed)'>
            <g filter='url(#soft)' fill='#02060A' opacity='.34' transform='translate(5 11)'>{shade}</g>
            <g filter='url(#low)' fill='#02060A' opacity='.45' transform='translate(2 4)'>{shade}</g>
            </g>{planes}
            """;
    }

    /// <summary>A cushion falls from the rail to its nose; the second tone is the nose's.</summary>
    static string Slope(TableShape.Side side, string cloth, double rail, double nose)
    {
        bool flat = side is TableShape.Side.Top or TableShape.Side.Bottom;
        double at = flat ? TableShape.Short : TableShape.Long;
        if (side is TableShape.Side.Top or TableShape.Side.Left) at = -at;
        // The sign moves the back away from the middle on either side: at the top, -Short becomes
        // -Short - Cushion.
        double back = at + Math.Sign(at) * TableShape.Cushion;
        string line = flat ? $"x1='0' x2='0' y1='{back:0.##}' y2='{at:0.##}'" : $"y1='0' y2='0' x1='{back:0.##}' x2='{at:0.##}'";
        return $"""
            <linearGradient id='cushion{side}' gradientUnits='userSpaceOnUse' {line}>
              <stop offset='0' stop-color='{Tone(cloth, rail)}'/><stop offset='1' stop-color='{Tone(cloth, nose)}'/>
            </linearGradient>
            """;
    }

    static string Tone(string cloth, double light) => light < 0 ? Paint.Darker(cloth, -light) : Paint.Lighter(cloth, light);

    static string Nose(TableShape.CushionShape cushion)
    {
        // The .75 is half the stroke's width of 1.5, so the line lies wholly on the cushion, with
        // its edge at the nose.
        string line = cushion.Side switch
        {
            TableShape.Side.Top => $"M{cushion.From:0.##} {-TableShape.Short - .75:0.##}H{cushion.To:0.##}",
            TableShape.Side.Bottom => $"M{cushion.From:0.##} {TableShape.Short + .75:0.##}H{cushion.To:0.##}",
            TableShape.Side.Left => $"M{-TableShape.Long - .75:0.##} {cushion.From:0.##}V{cushion.To:0.##}",
            _ => $"M{TableShape.Long + .75:0.##} {cushion.From:0.##}V{cushion.To:0.##}",
        };
        // Each text closes the stroke's quote and leaves the opacity's open; the quotes around
        // {light} below complete the pair.
        string light = cushion.Side switch
        {
            TableShape.Side.Top => "#02100C' stroke-opacity='.34",
            TableShape.Side.Left => "#02100C' stroke-opacity='.26",
            TableShape.Side.Right => "#fff' stroke-opacity='.24",
            _ => "#fff' stroke-opacity='.36",
        };
        return $"<path d='{line}' fill='none' stroke='{light}' stroke-width='1.5'/>";
    }

    /// <summary>
    /// Corners (0,0), (4,0), (4,2) give "M0 0L4 0L4 2Z"; Z draws the last edge.
    /// </summary>
    static string Outline(TableShape.CushionShape cushion) =>
        $"M{string.Join('L', cushion.Corners().Select(corner => $"{corner.X:0.##} {corner.Y:0.##}"))}Z";
}

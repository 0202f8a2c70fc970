/*
 * Turns the shapes from TableShape.Cushions into one SVG fragment, which TableArt.Table places on
 * top of the cloth. Draw walks the cushions once and fills two buffers: the lines that cast
 * shadows, and the sloped faces with their edge lines. In the result the shadows come before the
 * faces, so that the faces cover whatever falls on them. A face finds its gradient by an id made
 * from the side's name, so Slope and Draw must build that id alike.
 */
using System.Text;

namespace Felthaven.Game.Table.Look;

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
            // The spines are joined into one path, because a single stroke doesn't darken the
            // cloth twice where two shadows overlap, as at a corner.
            shade.Append(Spine(cushion));
            planes.Append($"<path d='{outline}' fill='url(#cushion{cushion.Side})'/>");
            planes.Append(Nose(cushion));
            if (pockets) planes.Append(Jaws(cushion));
        }

        string spines = shade.ToString();
        // The same lines are shaded twice: a wide, faint shadow shifted far, and a narrower,
        // darker one close by. The clip ends at the cushions' backs and keeps both off the rails.
        // It sits on the outer group, so the shift that SoftShade applies doesn't move it.
        return $"""
            {Slope(TableShape.Side.Top, cloth, -.02, -.20)}{Slope(TableShape.Side.Left, cloth, .02, -.14)}
            {Slope(TableShape.Side.Right, cloth, -.04, .10)}{Slope(TableShape.Side.Bottom, cloth, .03, .19)}
            <clipPath id='bed'><rect x='{-TableShape.Long - TableShape.Cushion:0.##}' y='{-TableShape.Short - TableShape.Cushion:0.##}'
              width='{2 * (TableShape.Long + TableShape.Cushion):0.##}' height='{2 * (TableShape.Short + TableShape.Cushion):0.##}'/></clipPath>
            <g clip-path='url(#bed)'>
            {SoftShade.Along(spines, TableShape.Cushion - 8, 14, .34, 5, 11)}
            {SoftShade.Along(spines, TableShape.Cushion - 4, 7, .45, 2, 4)}
            </g>{planes}
            """;
    }

    /// <summary>
    /// The gradient of a cushion, which slopes from the rail down to its nose. Both tones are relative to the cloth: below 0 darker, else
    /// lighter.
    /// </summary>
    static string Slope(TableShape.Side side, string cloth, double rail, double nose)
    {
        bool flat = side is TableShape.Side.Top or TableShape.Side.Bottom;
        double at = flat ? TableShape.Short : TableShape.Long;
        if (side is TableShape.Side.Top or TableShape.Side.Left) at = -at;
        // Positions count from the table's middle, so top and left are negative. With a nose at
        // -200 and a cushion 10 deep, the back is at -210, and the gradient runs from there to the
        // nose.
        double back = at + Math.Sign(at) * TableShape.Cushion;
        string line = flat ? $"x1='0' x2='0' y1='{back:0.##}' y2='{at:0.##}'" : $"y1='0' y2='0' x1='{back:0.##}' x2='{at:0.##}'";
        return $"""
            <linearGradient id='cushion{side}' gradientUnits='userSpaceOnUse' {line}>
              <stop offset='0' stop-color='{Tone(cloth, rail)}'/><stop offset='1' stop-color='{Tone(cloth, nose)}'/>
            </linearGradient>
            """;
    }

    /// <summary>
    /// Paint expects a positive amount, so -.20 becomes Darker with .20.
    /// </summary>
    static string Tone(string cloth, double light) => light < 0 ? Paint.Darker(cloth, -light) : Paint.Lighter(cloth, light);

    static string Nose(TableShape.CushionShape cushion)
    {
        // The stroke is 1.5 wide and centred .75 behind the nose, so it covers the cushion's
        // foremost 1.5 units and none of the bed.
        string line = cushion.Side switch
        {
            TableShape.Side.Top => $"M{cushion.From:0.##} {-TableShape.Short - .75:0.##}H{cushion.To:0.##}",
            TableShape.Side.Bottom => $"M{cushion.From:0.##} {TableShape.Short + .75:0.##}H{cushion.To:0.##}",
            TableShape.Side.Left => $"M{-TableShape.Long - .75:0.##} {cushion.From:0.##}V{cushion.To:0.##}",
            _ => $"M{TableShape.Long + .75:0.##} {cushion.From:0.##}V{cushion.To:0.##}",
        };
        // Each value ends the stroke attribute and opens stroke-opacity, which the quote after the
        // inserted text then closes.
        string light = cushion.Side switch
        {
            TableShape.Side.Top => "#02100C' stroke-opacity='.34",
            TableShape.Side.Left => "#02100C' stroke-opacity='.26",
            TableShape.Side.Right => "#fff' stroke-opacity='.24",
            _ => "#fff' stroke-opacity='.36",
        };
        return $"<path d='{line}' fill='none' stroke='{light}' stroke-width='1.5'/>";
    }

    /// <summary>Darkens the ends of a cushion beside the pockets, which are turned away from the light.</summary>
    static string Jaws(TableShape.CushionShape cushion)
    {
        (double X, double Y)[] corners = cushion.Corners();
        return $"""
            <path d='M{corners[0].X:0.##} {corners[0].Y:0.##}L{corners[3].X:0.##} {corners[3].Y:0.##}M{corners[1].X:0.##} {corners[1].Y:0.##}L{corners[2].X:0.##} {corners[2].Y:0.##}'
              fill='none' stroke='#02100C' stroke-opacity='.3' stroke-width='1.5'/>
            """;
    }

    /// <summary>
    /// The line that casts a cushion's shadow. It is a little shorter than the nose, because it is drawn with round ends.
    /// </summary>
    static string Spine(TableShape.CushionShape cushion)
    {
        // Cut from each end, and unrelated to TableShape.Short: a cushion from 10 to 110 gets a
        // line from 12 to 108.
        const double Short = 2;
        (double X, double Y)[] corners = cushion.Corners();
        // Corners 0 and 3 lie at the same end, one at the back and one at the nose, so their
        // average puts the line halfway into the cushion's depth.
        return cushion.Side is TableShape.Side.Top or TableShape.Side.Bottom
            ? $"M{cushion.From + Short:0.##} {(corners[0].Y + corners[3].Y) / 2:0.##}H{cushion.To - Short:0.##}"
            : $"M{(corners[0].X + corners[3].X) / 2:0.##} {cushion.From + Short:0.##}V{cushion.To - Short:0.##}";
    }

    static string Outline(TableShape.CushionShape cushion) =>
        $"M{string.Join('L', cushion.Corners().Select(corner => $"{corner.X:0.##} {corner.Y:0.##}"))}Z";
}

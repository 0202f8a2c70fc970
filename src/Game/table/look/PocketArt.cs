/*
 * Builds the SVG for the pockets in three parts that end up at different depths. Wells goes into
 * TableArt.Below, the picture under the table; Lips and then Collars go into TableArt.Table, after
 * the cushions. They share Circle, which TableArt.Openings also uses to mark where the table's
 * picture is open, so a change to it moves drawing and opening together.
 */
using System.Text;

namespace Felthaven.Game.Table.Look;

/// <summary>The pockets: a collar around the back of each, and a dark well whose far wall still gets some light.</summary>
static class PocketArt
{
    const double Collar = 5.5;

    /// <summary>Draws the rings around the pockets. They end at the cushions' backs, where the cloth runs into the pocket.</summary>
    public static string Collars(TableSet set)
    {
        double x = TableShape.Long + TableShape.Cushion;
        double y = TableShape.Short + TableShape.Cushion;
        // Under the even-odd rule, the inner rectangle is a hole in the path around the whole
        // picture. Only what lies outside the cushions' backs is therefore drawn, and the full
        // discs below appear as collars behind the pockets.
        var art = new StringBuilder($"""
            <clipPath id='behind'><path clip-rule='evenodd' d='{TableArt.WholePath}
              M{-x:0.##} {-y:0.##}H{x:0.##}V{y:0.##}H{-x:0.##}Z'/></clipPath><g clip-path='url(#behind)'>
            """);
        foreach (TableShape.Hole hole in TableShape.Pockets)
        {
            // The first arc lights the collar's outer edge around the upper left (its middle is at
            // 225 degrees), the second its inner edge around the lower right (45 degrees), which
            // faces the lamp.
            art.Append($"""
                <path d='{Circle(hole, hole.Radius + Collar + 1.5)}' fill='#05080C' opacity='.35' transform='translate(1 2)'/>
                <path d='{Circle(hole, hole.Radius + Collar)}' fill='{set.Collar}'/>
                <path d='{Arc(hole, hole.Radius + Collar - 1, 150, 300)}' fill='none' stroke='#fff' stroke-opacity='.34' stroke-width='1.5' stroke-linecap='round'/>
                <path d='{Arc(hole, hole.Radius + 1, -20, 110)}' fill='none' stroke='#fff' stroke-opacity='.26' stroke-width='1.5' stroke-linecap='round'/>
                """);
        }

        return art.Append("</g>").ToString();
    }

    /// <summary>Darkens the cloth at each pocket, where it bends down and away from the lamp.</summary>
    public static string Lips(string cloth)
    {
        var art = new StringBuilder();
        foreach (TableShape.Hole hole in TableShape.Pockets)
        {
            art.Append(SoftShade.Along(Circle(hole, hole.Radius), 2, 5, .5));
            // Centred .9 outside the opening and 1.8 wide, the line starts exactly at the
            // opening's edge.
            art.Append($"<path d='{Circle(hole, hole.Radius + .9)}' fill='none' stroke='{Paint.Darker(cloth, .5)}' stroke-width='1.8'/>");
        }

        return art.ToString();
    }

    public static string Wells()
    {
        var art = new StringBuilder();
        int number = 0;
        foreach (TableShape.Hole hole in TableShape.Pockets)
        {
            // Gradients are found by id, so each pocket needs its own.
            string id = $"well{number++}";
            // The gradient's centre is shifted about 8.6 units to the upper left. The lower right
            // rim thus lies about radius + 10.1 from it and gets the lightest tone, while the
            // opposite rim stays dark. The disc is 1.5 larger than the opening, so its edge stays
            // hidden under the table.
            art.Append($"""
                <radialGradient id='{id}' gradientUnits='userSpaceOnUse' cx='{hole.X - 5:0.##}' cy='{hole.Y - 7:0.##}' r='{hole.Radius + 10:0.##}'>
                  <stop offset='.56' stop-color='#030407'/><stop offset='.72' stop-color='#0B0D13'/><stop offset='.86' stop-color='#232836'/>
                  <stop offset='1' stop-color='#4A5266'/>
                </radialGradient><path d='{Circle(hole, hole.Radius + 1.5)}' fill='url(#{id})'/>
                """);
        }

        return art.ToString();
    }

    /// <summary>
    /// Two half circles, since an SVG arc that ends where it starts draws nothing. The path is
    /// closed and begins with its own move, so several can be joined into one.
    /// </summary>
    public static string Circle(TableShape.Hole hole, double radius) =>
        $"M{hole.X - radius:0.##} {hole.Y:0.##}a{radius:0.##} {radius:0.##} 0 1 0 {2 * radius:0.##} 0a{radius:0.##} {radius:0.##} 0 1 0 {-2 * radius:0.##} 0Z";

    /// <summary>Angles are in degrees, clockwise from the right.</summary>
    static string Arc(TableShape.Hole hole, double radius, double from, double to)
    {
        (double sin, double cos) = Math.SinCos(from * Math.PI / 180);
        (double sinTo, double cosTo) = Math.SinCos(to * Math.PI / 180);
        // The flags choose the shorter way, clockwise, so the angles must span less than 180
        // degrees.
        return $"M{hole.X + radius * cos:0.##} {hole.Y + radius * sin:0.##}A{radius:0.##} {radius:0.##} 0 0 1 {hole.X + radius * cosTo:0.##} {hole.Y + radius * sinTo:0.##}";
    }
}

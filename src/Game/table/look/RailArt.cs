/*
 * Draws the wooden frame from the outside in, as layers that cover each other: the side, the top
 * with its grain, the bright edge and the groove. TableArt.Table calls Draw before it adds the
 * cloth, which hides all but a narrow border of the groove, and calls Sights last so that the
 * marks stay on top. With pockets, the frame also includes the arm around the ball return.
 */
using System.Text;

namespace Felthaven.Game.Table.Look;

/// <summary>The rails with their sights: flat planes, light at the upper left.</summary>
static class RailArt
{
    public static string Draw(TableSet set, bool pockets)
    {
        var art = new StringBuilder();
        art.Append($"""
            <linearGradient id='rail' gradientUnits='userSpaceOnUse' x1='{-TableShape.Wide}' y1='{-TableShape.High}' x2='{TableShape.Wide}' y2='{TableShape.High}'>
              <stop offset='0' stop-color='{set.RailLight}'/><stop offset='.5' stop-color='{set.Rail}'/>
              <stop offset='1' stop-color='{Paint.Darker(set.Rail, .24)}'/>
            </linearGradient>
            <linearGradient id='edge' x1='0' y1='0' x2='0' y2='1'>
              <stop offset='0' stop-color='{Paint.Lighter(set.RailLight, .42)}' stop-opacity='.9'/><stop offset='.35' stop-color='{set.RailLight}' stop-opacity='.3'/>
              <stop offset='1' stop-color='{set.RailLight}' stop-opacity='0'/>
            </linearGradient>
            <clipPath id='top'>{Plane(0, 0, TableShape.Corner, "")}</clipPath>
            """);
        string arm = pockets ? ReturnArt.Arm : "";
        // The same shapes are drawn twice, first 5 units lower in the side's colour, so a strip
        // below the top shows the table's thickness. They carry no fill of their own and take that
        // of the group.
        art.Append($"<g fill='{set.Side}' transform='translate(0 5)'>{arm}{Plane(0, 0, TableShape.Corner, "")}</g>");
        art.Append($"<g fill='url(#rail)'>{arm}{Plane(0, 0, TableShape.Corner, "")}</g>");
        if (set.Grain != null) art.Append($"<g clip-path='url(#top)'>{WoodGrain.Draw(set.Grain)}</g>");
        // An inset of 1 keeps the stroke, 2 wide, inside the table's edge; the corner shrinks by 1
        // as well to stay parallel to it.
        art.Append(Plane(1, 0, TableShape.Corner - 1, "fill='none' stroke='url(#edge)' stroke-width='2'"));

        // The groove in which the cushions stand.
        double x = TableShape.Long + TableShape.Cushion;
        double y = TableShape.Short + TableShape.Cushion;
        // Reaches 2 units beyond the cushions' backs on each side; that border is what remains
        // visible around the cloth.
        art.Append($"<rect x='{-x - 2:0.##}' y='{-y - 2:0.##}' width='{2 * x + 4:0.##}' height='{2 * y + 4:0.##}' rx='3' fill='{Paint.Darker(set.Side, .55)}'/>");
        return art.ToString();
    }

    /// <summary>Draws marks at every eighth of the length and every quarter of the width, as on real tables; players aim by them.</summary>
    public static string Sights(TableSet set, bool pockets)
    {
        var path = new StringBuilder();
        // Halfway between the rail's two edges.
        double x = (TableShape.Wide + TableShape.Long + TableShape.Cushion) / 2;
        double y = (TableShape.High + TableShape.Short + TableShape.Cushion) / 2;
        // Long is half the length, so a quarter of it is an eighth of the whole. The corners, at
        // -4 and 4, get no mark.
        for (int i = -3; i <= 3; i++)
        {
            // The middle pockets take the place of this mark. That leaves 18 marks with pockets
            // and 20 without.
            if (i == 0 && pockets) continue;
            Sight(path, i * TableShape.Long / 4, -y);
            Sight(path, i * TableShape.Long / 4, y);
        }

        for (int i = -1; i <= 1; i++)
        {
            Sight(path, -x, i * TableShape.Short / 2);
            Sight(path, x, i * TableShape.Short / 2);
        }

        // The pale copy, one unit lower, peeps out under each mark as a lit lower edge.
        return $"<path d='{path}' fill='#fff' opacity='.3' transform='translate(0 1)'/><path d='{path}' fill='{set.Sight}'/>";
    }

    /// <summary>
    /// Starts at the left tip and goes clockwise; the diamond is 11 units across, with its middle
    /// at the given point.
    /// </summary>
    static void Sight(StringBuilder path, double x, double y) => path.Append($"M{x - 5.5:0.##} {y:0.##}l5.5 -5.5l5.5 5.5l-5.5 5.5Z");

    /// <summary>
    /// The inset moves all four edges inwards, so 1 makes the plane 2 units narrower and lower. The
    /// look is inserted as raw attributes.
    /// </summary>
    static string Plane(double inset, double down, double corner, string look) =>
        $"<rect x='{inset - TableShape.Wide}' y='{inset - TableShape.High + down}' width='{2 * (TableShape.Wide - inset)}' height='{2 * (TableShape.High - inset)}' rx='{corner}' {look}/>";
}

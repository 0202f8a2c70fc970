using System.Text;

namespace Felthaven.Game.Table.Look;

/// <summary>
/// Draws a table as SVG, with the floor around it, seen from above under one lamp at the upper left. Two pictures: the
/// table itself, with open pockets, and what lies below it and shows through them.
/// </summary>
public sealed class TableArt
{
    /// <summary>The pictures fill the screen; these are its edges, counted from the table's middle.</summary>
    public const double Left = -640;
    public const double Top = -360 - TableCamera.BelowMiddle;
    public const double Wide = 1280;
    public const double High = 720;

    public static readonly string WholePath = $"M{Left} {Top}h{Wide}v{High}h{-Wide}Z";

    readonly TableSet set;
    readonly bool pockets;
    readonly string cloth;

    public TableArt(TableSet set, string cloth, bool pockets)
    {
        this.set = set;
        this.pockets = pockets;
        this.cloth = Paint.Mix(cloth, set.ClothTone, set.ClothToneShare);
    }

    /// <summary>The colour that the balls reflect.</summary>
    public string ClothColour => cloth;

    /// <summary>Rails, cloth and cushions; the pockets are holes in the picture, so that sinking balls vanish under the table.</summary>
    public string Table()
    {
        var art = new StringBuilder();
        art.Append(Lights());
        art.Append(Ground);
        art.Append(SoftShade.Along(Outline, 80, 30, .72, 5, 14));
        art.Append(RailArt.Draw(set, pockets));
        art.Append(Bed());
        art.Append(CushionArt.Draw(cloth, pockets));
        if (pockets) art.Append(PocketArt.Lips(cloth)).Append(PocketArt.Collars(set)).Append(ReturnArt.Rim);
        art.Append(RailArt.Sights(set, pockets));
        return Picture(art);
    }

    /// <summary>
    /// The outlines of pockets and ball return, as an SVG path. The table's picture is open there and shows what lies below.
    /// </summary>
    public string Openings => pockets
        ? string.Concat(TableShape.Pockets.Select(hole => PocketArt.Circle(hole, hole.Radius))) + ReturnArt.Lane
        : "";

    /// <summary>The pockets' insides and the floor of the ball return.</summary>
    public string Below()
    {
        var art = new StringBuilder(Lights());
        art.Append(PocketArt.Wells());
        art.Append(ReturnArt.Floor);
        return Picture(art);
    }

    /// <summary>The dark floor around the table, a little brighter at the top.</summary>
    static string Ground => $"""
        <radialGradient id='room' gradientUnits='userSpaceOnUse' cx='0' cy='{Top - 40}' r='760'>
          <stop offset='0' stop-color='#2A3142'/><stop offset='1' stop-color='#0C0E13'/>
        </radialGradient><path d='{WholePath}' fill='url(#room)'/>
        """;

    /// <summary>
    /// The path along which the table's shadow is drawn. It lies well within the table's edge, because the shadow is broad.
    /// </summary>
    static string Outline
    {
        get
        {
            const double Wide = TableShape.Wide - 44, High = TableShape.High - 44;
            return $"M{-Wide} {-High}H{Wide}V{High}H{-Wide}Z";
        }
    }

    /// <summary>The cloth, which reaches under the cushions and is brightest near the lamp, with the head line and the spots.</summary>
    string Bed()
    {
        double wide = TableShape.Long + TableShape.Cushion;
        double high = TableShape.Short + TableShape.Cushion;
        string bed = $"<rect x='{-wide:0.##}' y='{-high:0.##}' width='{2 * wide:0.##}' height='{2 * high:0.##}' fill='url(#cloth)'/>";
        double spot = 0.44 * TableCamera.UnitsPerMetre;
        string line = pockets
            ? $"<path d='M{-spot:0.##} {-TableShape.Short:0.##}V{TableShape.Short:0.##}' stroke='#fff' stroke-opacity='.13' stroke-width='2'/>"
            : Spot(-spot) + Spot(0);
        return bed + line + Spot(spot);
    }

    static string Spot(double x) => $"<circle cx='{x:0.##}' cy='0' r='3.2' fill='#fff' opacity='.24'/>";

    string Lights() => $"""
            <defs>
            <radialGradient id='cloth' gradientUnits='userSpaceOnUse' cx='-90' cy='-76' r='660'>
              <stop offset='0' stop-color='{Paint.Lighter(cloth, .13)}'/><stop offset='.28' stop-color='{Paint.Lighter(cloth, .07)}'/>
              <stop offset='.55' stop-color='{Paint.Darker(cloth, .03)}'/><stop offset='.8' stop-color='{Paint.Darker(cloth, .17)}'/>
              <stop offset='1' stop-color='{Paint.Darker(cloth, .32)}'/>
            </radialGradient>
            </defs>
            """;

    static string Picture(StringBuilder art) =>
        $"<svg xmlns='http://www.w3.org/2000/svg' width='{Wide}' height='{High}' viewBox='{Left} {Top} {Wide} {High}'>{art}</svg>";
}

using System.Text;

namespace Felthaven.Game.Table.Look;

/// <summary>
/// Draws soft shadows as lines of different widths on top of each other. A blur would need less code, but take ten times as long to paint.
/// </summary>
static class SoftShade
{
    const int Steps = 10;

    /// <summary>Draws a shadow along a path: darkest within the thickness, and fading out over the reach on both sides.</summary>
    public static string Along(string path, double thickness, double reach, double darkness, double right = 0, double down = 0)
    {
        var art = new StringBuilder(
            $"<g fill='none' stroke='#02050A' stroke-linejoin='round' stroke-linecap='round' transform='translate({right} {down})'>");
        double former = 0;
        for (int step = 1; step <= Steps; step++)
        {
            double part = (double)step / Steps;
            double wanted = darkness * part * part * (3 - 2 * part);
            double alpha = 1 - (1 - wanted) / (1 - former);
            former = wanted;
            double width = thickness + 2 * reach * (Steps - step) / Steps;
            art.Append($"<path d='{path}' stroke-opacity='{alpha:0.####}' stroke-width='{width:0.##}'/>");
        }

        return art.Append("</g>").ToString();
    }
}

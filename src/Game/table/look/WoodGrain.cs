using System.Text;

namespace Felthaven.Game.Table.Look;

/// <summary>Draws the wood's grain: long fine lines that run along each rail and meet in the corners.</summary>
static class WoodGrain
{
    /// <summary>Width of the strip that is drawn along each edge; more than a rail's.</summary>
    const double Depth = 80;

    public static string Draw(string colour)
    {
        // Always the same seed, so that the wood doesn't change when the window is resized.
        var random = new Random(11);
        var art = new StringBuilder($"<g fill='none' stroke='{colour}'>");
        foreach (int side in new[] { -1, 1 })
        {
            Plank(art, random, $"flat{side}", TableShape.Wide, side * TableShape.High, upright: false);
            Plank(art, random, $"upright{side}", TableShape.High, side * TableShape.Wide, upright: true);
        }

        return art.Append("</g>").ToString();
    }

    /// <summary>One rail, cut slantwise at its ends. Neighbouring lines bend alike, as the rings of a tree do.</summary>
    static void Plank(StringBuilder art, Random random, string name, double half, double edge, bool upright)
    {
        double inner = edge - Math.Sign(edge) * Depth;
        (double X, double Y) At(double along, double across) => upright ? (across, along) : (along, across);
        string Text((double X, double Y) point) => $"{point.X:0.#} {point.Y:0.#}";
        art.Append($"<clipPath id='{name}'><path d='M{Text(At(-half, edge))}L{Text(At(-half + Depth, inner))}L{Text(At(half - Depth, inner))}L{Text(At(half, edge))}Z'/></clipPath>");
        art.Append($"<g clip-path='url(#{name})'>");

        const double Wave = 90;
        int waves = (int)Math.Ceiling(2 * half / Wave) + 1;
        double[] bends = [.. Enumerable.Range(0, waves + 1).Select(_ => (random.NextDouble() - .5) * 9)];
        for (double off = -6; off < 50; off += .9 + random.NextDouble() * 2.4)
        {
            double far = edge - Math.Sign(edge) * off;
            double stretch = .5 + off / 50;
            var line = new StringBuilder($"M{Text(At(-half, far + bends[0] * stretch))}");
            for (int i = 1; i <= waves; i++)
            {
                double from = -half + (i - 1) * Wave;
                double bend = bends[i] * stretch + (random.NextDouble() - .5) * .8;
                line.Append($"S{Text(At(from + Wave * .55, far + bend))} {Text(At(from + Wave, far + bend))}");
            }

            double dark = random.NextDouble();
            art.Append(
                $"<path d='{line}' stroke-opacity='{.07 + dark * dark * .4:0.##}' stroke-width='{.5 + random.NextDouble() * 1.3:0.##}'/>");
        }

        art.Append("</g>");
    }
}

/*
 * Blends colours channel by channel, so that the drawing code can derive its lights and shades
 * from a few base colours.
 */
namespace Felthaven.Game.Table.Look;

/// <summary>Mixes colours that are written as "#RRGGBB".</summary>
static class Paint
{
    public static string Lighter(string colour, double by) => Mix(colour, "#FFFFFF", by);

    public static string Darker(string colour, double by) => Mix(colour, "#05080C", by);

    /// <summary>
    /// Share 0 gives the first colour, 1 the second; beyond that range a channel could spill into
    /// its neighbour. Black to white at .5 gives #808080, as 127.5 rounds to 128.
    /// </summary>
    public static string Mix(string from, string to, double share)
    {
        int mixed = 0;
        for (int shift = 16; shift >= 0; shift -= 8)
        {
            int a = Number(from) >> shift & 255;
            int b = Number(to) >> shift & 255;
            mixed |= (int)Math.Round(a + (b - a) * share) << shift;
        }

        return $"#{mixed:X6}";
    }

    static int Number(string colour) => Convert.ToInt32(colour[1..], 16);
}

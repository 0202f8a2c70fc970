using System.Globalization;

namespace Felthaven.Game.Table.Look;

/// <summary>
/// Draws the balls, seen from the front, on a square of 200. The pictures lie on their side: a racked ball is turned by a quarter towards
/// the player, which puts its number upright.
/// </summary>
public static class BallArt
{
    const string White = "#F9F5EC";
    const string Ink = "#12151C";

    /// <summary>The radius of the disc behind the number, as a share of the ball's radius.</summary>
    const double Disc = 0.62;

    static readonly string[] colours = ["#FFC21F", "#2458E6", "#E4302B", "#7440CF", "#FF7B1C", "#2BAF4E", "#9A2036", "#171A21"];

    /// <summary>Number 0 is the cue ball; 1 to 8 have one colour each, 9 to 15 a band in the same colours.</summary>
    public static string Pool(int number)
    {
        if (number == 0) return Plain(White, "#D8372F");
        string colour = colours[(number - 1) % 8];
        string ground = number > 8
            ? $"{Fill(White)}<rect x='-100' y='-58' width='200' height='116' fill='{colour}'/>"
            : Fill(colour);
        return Frame($"{ground}<circle r='{Text(100 * Disc)}' fill='{White}'/>{Number(number)}");
    }

    /// <summary>Balls 0 to 2 are white, yellow and red, each with dots that show how it spins.</summary>
    public static string Carom(int ball) => ball switch
    {
        0 => Plain(White, "#D8372F"),
        1 => Plain("#FFC21F", "#D8372F"),
        _ => Plain("#E4302B", White),
    };

    /// <summary>
    /// A ball in one colour with three dots on its front half, a right angle apart. They are ellipses because they are seen at an angle.
    /// </summary>
    static string Plain(string colour, string dot)
    {
        string dots = "";
        for (int turn = 90; turn < 450; turn += 120) dots += $"<ellipse cy='-81.6' rx='12' ry='7' transform='rotate({turn})'/>";
        return Frame($"{Fill(colour)}<g fill='{dot}'>{dots}</g>");
    }

    static string Number(int number)
    {
        // Two digits are set closer and smaller, so that both kinds fill the disc alike.
        bool wide = number > 9;
        string size = wide ? "74" : "88";
        string underline = number is 6 or 9 ? $"<rect x='-19' y='36' width='38' height='7' fill='{Ink}'/>" : "";
        string lift = number is 6 or 9 ? "26" : wide ? "27" : "32";
        return $"""
            <text transform='scale({(wide ? "0.9" : "1")} 1)' y='{lift}' font-family='Inter' font-weight='700' font-size='{size}'
             letter-spacing='{(wide ? "-4" : "0")}' text-anchor='middle' fill='{Ink}'>{number}</text>{underline}
            """;
    }

    static string Fill(string colour) => $"<rect x='-100' y='-100' width='200' height='200' fill='{colour}'/>";

    static string Frame(string inside) =>
        $"<svg xmlns='http://www.w3.org/2000/svg' width='200' height='200' viewBox='-100 -100 200 200'><g transform='rotate(-90)'>{inside}</g></svg>";

    static string Text(double value) => value.ToString("0.###", CultureInfo.InvariantCulture);
}

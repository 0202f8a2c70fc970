using System.Text;

namespace Felthaven.Server.Orders;

/// <summary>Orders that are typed, or come from another program: one a line.</summary>
public static class ConsoleOrders
{
    const int LongestLine = 10_000;

    /// <summary>Goes on until there are no more lines.</summary>
    /// <param name="server">Does them.</param>
    /// <param name="input">Where they come from.</param>
    /// <param name="output">Hears what has become of them.</param>
    public static void Take(GameServer server, TextReader input, TextWriter output)
    {
        while (ReadLine(input) is { } line)
        {
            try
            {
                if (line.Length > LongestLine) output.WriteLine($"No order has more than {LongestLine} characters.");
                else if (line.Trim() != "") output.WriteLine(server.Order(line.Trim()));
            }
            catch (FormatException problem)
            {
                output.WriteLine(problem.Message);
            }
        }
    }

    /// <summary>Of a line that doesn't end only the beginning is kept, or it would take all memory, and the server with it.</summary>
    static string? ReadLine(TextReader input)
    {
        StringBuilder line = new();
        int next;
        while ((next = input.Read()) >= 0 && next != '\n')
            if (line.Length <= LongestLine) line.Append((char)next);
        return next < 0 && line.Length == 0 ? null : line.ToString();
    }
}

using System.Text;

namespace Felthaven.Server.Commands;

/// <summary>Reads commands that are typed or come from another program, one on each line.</summary>
public static class ConsoleCommands
{
    const int LongestLine = 10_000;

    /// <summary>Carries out commands until the input ends.</summary>
    /// <param name="output">Gets the result of each command.</param>
    public static void Take(GameServer server, TextReader input, TextWriter output)
    {
        while (ReadLine(input) is { } line)
        {
            try
            {
                if (line.Length > LongestLine) output.WriteLine($"No command has more than {LongestLine} characters.");
                else if (line.Trim() != "") output.WriteLine(server.RunCommand(line.Trim()));
            }
            catch (FormatException problem)
            {
                output.WriteLine(problem.Message);
            }
        }
    }

    /// <summary>Keeps only the beginning of a line that is too long: one without an end would fill the memory.</summary>
    static string? ReadLine(TextReader input)
    {
        StringBuilder line = new();
        int next;
        while ((next = input.Read()) >= 0 && next != '\n')
            if (line.Length <= LongestLine) line.Append((char)next);
        return next < 0 && line.Length == 0 ? null : line.ToString();
    }
}

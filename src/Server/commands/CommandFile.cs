namespace Felthaven.Server.Commands;

/// <summary>Commands from a text file inside the program, in which PLAYER stands for the player to whom they apply.</summary>
static class CommandFile
{
    /// <summary>Leaves out empty lines and comments.</summary>
    public static string[] Read(string name)
    {
        using StreamReader file = new(typeof(CommandFile).Assembly.GetManifestResourceStream(name)!);
        return [.. file.ReadToEnd().Split('\n').Where(line => line != "" && line[0] != '#')];
    }

    public static void Run(Player player, IEnumerable<string> commands)
    {
        string serial = player.Serial.ToString(CultureInfo.InvariantCulture);
        foreach (string command in commands) CommandRunner.Run(player.Context, command.Replace("PLAYER", serial));
    }
}

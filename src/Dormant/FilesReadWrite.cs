// Dormant until a tool has to save texts among the player's files.
namespace Felthaven.Game.Dormant;

/// <summary>Small texts for developers, among the player's files.</summary>
public static class FilesReadWrite
{
    /// <summary>Text of the files that <see cref="ReadStringFromFile"/> creates. It shows developers how to write a setting.</summary>
    const string Placeholder = "; name : value ;";

    public static string PathForFile(string name) => Path.Combine(Configuration.GetWritablePath(), name);

    public static void WriteStringToFile(string text, string name, bool append = false)
    {
        if (append) File.AppendAllText(PathForFile(name), text + Environment.NewLine);
        else File.WriteAllText(PathForFile(name), text + Environment.NewLine);
    }

    /// <summary>Returns all lines of a file. If it is missing, creates it with an example for the developer, and returns null.</summary>
    public static string[]? ReadStringFromFile(string name)
    {
        if (File.Exists(PathForFile(name))) return File.ReadAllLines(PathForFile(name));
        WriteStringToFile(Placeholder, name);
        return null;
    }

    /// <summary>A setting in "prop.ini"; empty where there is none.</summary>
    public static string ReadStringFromPropFile(string key)
    {
        foreach (string line in ReadStringFromFile("prop.ini") ?? [])
        {
            int colon = line.LastIndexOf(':');
            if (line.StartsWith(';') || colon < 0 || line[..colon].Trim() != key) continue;
            string value = line[(colon + 1)..].Trim();
            return value.EndsWith(';') ? value[..^1].Trim() : value;
        }

        return "";
    }
}

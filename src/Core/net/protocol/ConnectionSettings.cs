using System.Globalization;
using System.Text.Json;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// What game and server must agree on before they can talk, from one file that both read. Its secrets stay out of logs, which is
/// why this is no record: a record would print them.
/// </summary>
public sealed class ConnectionSettings
{
    public const string FileName = "connection.json";

    public required string Address { get; init; }
    public required int Port { get; init; }

    /// <summary>Web folder of the pictures that don't ship with the game; ends with a slash.</summary>
    public required string Pictures { get; init; }

    /// <summary>Web page where players get a newer version; empty as long as there is none.</summary>
    public required string Store { get; init; }

    /// <summary>Mail address to which players write; empty as long as there is none.</summary>
    public string Support { get; init; } = "";

    /// <summary>Ids and addresses of outside services that the game uses, by name.</summary>
    public IReadOnlyDictionary<string, string> Services { get; init; } = new Dictionary<string, string>();

    /// <summary>Version of the game. The server tells players with an older one to update.</summary>
    public required Version Version { get; init; }

    /// <summary>The 256 bytes that scramble each frame.</summary>
    public required byte[] Scramble { get; init; }

    /// <summary>The second half of the key that hides a few fields of the login.</summary>
    public required string PassPhrase { get; init; }

    /// <summary>The half of the session key that never changes.</summary>
    public required uint[] KeyWords { get; init; }

    /// <summary>Id or address of an outside service; empty for one that the game doesn't use.</summary>
    public string Service(string name) => Services.GetValueOrDefault(name, "");

    /// <summary>Reads the file beside the program.</summary>
    public static ConnectionSettings Load() => Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, FileName)));

    public static ConnectionSettings Parse(string json)
    {
        using JsonDocument file = JsonDocument.Parse(json);
        JsonElement root = file.RootElement;
        var settings = new ConnectionSettings
        {
            Address = Text(root, "address"),
            Port = root.GetProperty("port").GetInt32(),
            Pictures = Text(root, "pictures"),
            Store = Text(root, "store"),
            Support = root.TryGetProperty("support", out JsonElement support) ? support.GetString() ?? "" : "",
            Services = root.TryGetProperty("services", out JsonElement services)
                ? services.EnumerateObject().ToDictionary(static service => service.Name, static service => service.Value.GetString() ?? "")
                : new Dictionary<string, string>(),
            Version = Version.Parse(Text(root, "version")),
            Scramble = Convert.FromHexString(string.Concat(Texts(root, "scramble"))),
            PassPhrase = Text(root, "passPhrase"),
            KeyWords = [.. Texts(root, "keyWords").Select(word => uint.Parse(word, NumberStyles.HexNumber, CultureInfo.InvariantCulture))],
        };
        if (settings.Scramble.Length != 256 || settings.KeyWords.Length != 2)
            throw new InvalidDataException($"{FileName} needs 256 bytes in \"scramble\" and 2 words in \"keyWords\".");
        return settings;
    }

    static string Text(JsonElement root, string name) => root.GetProperty(name).GetString() ?? "";

    static IEnumerable<string> Texts(JsonElement root, string name) =>
        root.GetProperty(name).EnumerateArray().Select(line => line.GetString() ?? "");
}

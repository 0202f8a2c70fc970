namespace Felthaven.Core.Data.Parameters;

/// <summary>
/// The tunable parameters, with their defaults. The built-in text and then the one of the data patch override the keys that they name.
/// A published set never changes, so that nobody reads half of a new text.
/// </summary>
public sealed partial class PAM
{
    static volatile PAM published = new();

    public static PAM Instant => published;

    public static void ParseConfig(TextAsset config) => ParseConfigText(config.Text);

    public static void ParseConfigText(string text) => published = published.With(text, Log.Error);

    /// <summary>Back to the defaults.</summary>
    public static void Reset() => published = new();

    /// <summary>These parameters and what the text changes. Lines that fail are reported and left out.</summary>
    public PAM With(string text, Action<string> report)
    {
        var changed = (PAM)MemberwiseClone();
        foreach (var line in text.Split("\r\n"))
            if (ParameterLine.Read(line) is { } read)
                Parameter.Apply(changed, read, report);
        return changed;
    }
}

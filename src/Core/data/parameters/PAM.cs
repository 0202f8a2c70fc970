namespace Felthaven.Core.Data.Parameters;

/// <summary>
/// The game's parameters, with their defaults. The built-in text overrides some of them, and then the text of the data patch. A published
/// set never changes, so that other threads never see a text that is only half read.
/// </summary>
public sealed partial class PAM
{
    static volatile PAM published = new();

    public static PAM Instant => published;

    public static void ParseConfig(TextAsset config) => ParseConfigText(config.Text);

    public static void ParseConfigText(string text) => published = published.With(text, Log.Error);

    /// <summary>Back to the defaults.</summary>
    public static void Reset() => published = new();

    /// <summary>Returns a copy of these parameters with the text's changes. Faulty lines are reported and left out.</summary>
    public PAM With(string text, Action<string> report)
    {
        var changed = (PAM)MemberwiseClone();
        foreach (var line in text.Split("\r\n"))
            if (ParameterLine.Read(line) is { } read)
                Parameter.Apply(changed, read, report);
        return changed;
    }
}

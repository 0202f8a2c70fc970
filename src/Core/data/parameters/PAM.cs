namespace Felthaven.Core.Data.Parameters;

/// <summary>The game's parameters, with their defaults. A set never changes.</summary>
public sealed partial class PAM
{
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

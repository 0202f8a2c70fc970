/*
 * Finds the properties of PAM that carry a KeyAttribute by reflection and sets them from text.
 * PAM.With passes each readable line to Apply, which looks up the property, has Convert turn the
 * values into its type, and stores the result. All lines go to the same copy, so a later line
 * overrides or builds on an earlier one with the same key.
 */
using System.Globalization;
using System.Reflection;

namespace Felthaven.Core.Data.Parameters;

/// <summary>Finds parameters by their keys, and sets them from the lines of a text.</summary>
public static class Parameter
{
    /// <summary>
    /// ToDictionary throws on a duplicate key, so two properties with the same key make the first
    /// use of this class fail.
    /// </summary>
    static readonly Dictionary<string, PropertyInfo> byKey = typeof(PAM).GetProperties()
        .Where(property => property.IsDefined(typeof(KeyAttribute)))
        .ToDictionary(property => property.GetCustomAttribute<KeyAttribute>()!.Name);

    public static bool IsKnown(string key) => byKey.ContainsKey(key);

    /// <summary>
    /// Throws for an unknown key, so ask IsKnown first.
    /// </summary>
    public static bool IsWithoutEffect(string key) => byKey[key].GetCustomAttribute<KeyAttribute>()!.HasNoEffect;

    internal static void Apply(PAM target, ParameterLine line, Action<string> report)
    {
        // An unknown key is passed over without a report.
        if (!byKey.TryGetValue(line.Key, out var property))
            return;
        try
        {
            // Convert gets the current value because a line may set only part of it. It throws
            // before SetValue runs, so a faulty line leaves the old value in place.
            property.SetValue(target, Convert(property, property.GetValue(target), line));
        }
        catch (Exception problem) when (problem is FormatException or OverflowException)
        {
            report($"Parameter {line.Key}: \"{line.Text}\" does not fit.");
        }
    }

    static object Convert(PropertyInfo property, object? current, ParameterLine line)
    {
        var type = property.PropertyType;
        if (type == typeof(string))
            return line.Text;
        if (type == typeof(float))
            return float.Parse(line.Values[0], CultureInfo.InvariantCulture);
        if (type == typeof(bool))
            return Number(line.Values[0]) != 0;
        // A line with only a rareness keeps the level: "CueRare" on a need of level 3 gives
        // CueRare with level 3.
        if (type == typeof(CueNeed))
            return new CueNeed(Rareness(line.Values[0]), line.Values.Length > 1 ? Number(line.Values[1]) : ((CueNeed)current!).Level);
        if (type == typeof(int[]))
            return Numbers(line.Values, property.GetCustomAttribute<KeyAttribute>()!.KeepsRest ? (int[])current! : []);
        // Enum.ToObject also accepts numbers that have no member, so these aren't reported.
        return type.IsEnum ? Enum.ToObject(type, Number(line.Values[0])) : Number(line.Values[0]);
    }

    static int Number(string value) => int.Parse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);

    static int[] Numbers(string[] values, int[] kept)
    {
        var numbers = values.Select(Number);
        // With [1, 2, 3] kept, the values 7 and 8 give [7, 8, 3], and a fourth value would be
        // dropped without being parsed. With nothing kept, the line decides the length.
        return kept.Length == 0 ? [.. numbers] : [.. numbers.Take(kept.Length), .. kept.Skip(values.Length)];
    }

    /// <summary>
    /// The match is exact, including case; any other name gives CueNormal without a report.
    /// </summary>
    static PAMCueRareness Rareness(string name) => name switch
    {
        "CueHigh" => PAMCueRareness.CueHigh,
        "CueRare" => PAMCueRareness.CueRare,
        "CueLegend" => PAMCueRareness.CueLegend,
        _ => PAMCueRareness.CueNormal,
    };
}

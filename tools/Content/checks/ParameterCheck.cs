/*
 * Goes through the parameter text line by line, skips empty lines and those that start with #, and
 * applies each good line to a PAM. The range of tips is checked only after the loop, since its
 * start and end come from separate parameters.
 */
using Felthaven.Core.Data.Parameters;

namespace Felthaven.Content.Checks;

/// <summary>Checks that parameters can be read and change something, and that the tips they name exist.</summary>
static class ParameterCheck
{
    public static void Run(Sources sources)
    {
        var file = Path.Combine(sources.Folder, Sources.ParameterFile);
        var parameters = new PAM();
        var lastTip = 0;
        var lines = sources.Parameters.Split("\r\n");
        for (var place = 0; place < lines.Length; place++)
        {
            if (lines[place] == "" || lines[place].StartsWith('#'))
                continue;
            if (ParameterLine.Read(lines[place]) is not { } line || !Parameter.IsKnown(line.Key))
                Add($"\"{lines[place]}\" names no parameter with a value.");
            else if (Parameter.IsWithoutEffect(line.Key))
                Add($"Parameter {line.Key} changes nothing in this game.");
            else
                parameters = parameters.With(lines[place], Add);
            if (lines[place].StartsWith("TIP_LOCALIZE", StringComparison.Ordinal))
                lastTip = place;

            void Add(string problem) => sources.Problems.Add(new(file, place + 1), problem);
        }
        var (first, last) = (parameters.TipLocalize_Start, parameters.TipLocalize_End);
        if (last < first)
            sources.Problems.Add(new(file, lastTip + 1), $"Tips begin with text {first} and end with {last}.");
        else if (first > 0 && FindMissingTip() is { } missing)
            sources.Problems.Add(new(file, lastTip + 1), $"There is no text {missing} for a tip.");

        // The cast to int? makes FirstOrDefault give null, not 0, if no text is missing. With
        // first 10 and last 12 the count is 3, for texts 10, 11 and 12.
        int? FindMissingTip() => Enumerable.Range(first, last - first + 1).Cast<int?>().FirstOrDefault(tip => !sources.Texts.Has($"{tip}"));
    }
}

/*
 * Checks line by line that a tutorial step can be read, isn't there twice, and names texts and a
 * room that exist. Run keeps the places used so far, and Problems adds to them. Texts tells by the
 * type of action which parameters are keys.
 */
using Felthaven.Core.Data.Records;
using StepType = Felthaven.Core.Data.Records.BS_TUTORIAL.Type;

namespace Felthaven.Content.Checks;

/// <summary>Checks the tutorial: the game silently stops reading it at the first line that it doesn't understand.</summary>
static class TutorialCheck
{
    public static void Run(Sources sources)
    {
        foreach (var file in sources.FilesOf("files/Table", "Tutorial_Table.csv"))
        {
            // Shared by the lines of one file, so that a repeated chapter and step is found; the
            // next file starts afresh.
            var places = new HashSet<(int Chapter, int Step)>();
            var lines = File.ReadAllLines(file);
            for (var number = 1; number < lines.Length; number++)
                foreach (var problem in Problems(sources, lines[number], places))
                    sources.Problems.Add(new(file, number + 1), problem);
        }
    }

    static IEnumerable<string> Problems(Sources sources, string line, HashSet<(int Chapter, int Step)> places)
    {
        if (!BS_TUTORIAL.TryRead(line, out var step) || step.index <= 0 || !Enum.IsDefined(step.actionType))
        {
            // Nothing else is checked for such a line, since its fields can't be relied on.
            yield return "A step has ten fields between tabs; index, chapter, step and actionType are numbers that the game knows.";
            yield break;
        }
        if (!places.Add((step.chapter, step.step)))
            yield return $"Chapter {step.chapter} has a step {step.step} already.";
        foreach (var key in Texts(step).Where(key => !sources.Texts.Has(key)))
            yield return $"There is no text \"{key}\".";
        // Only ForceEnterSingleMission names a room. The index is compared as text, so "07"
        // doesn't match row 7.
        var hasRoom = step.actionType != StepType.ForceEnterSingleMission
            || sources.Tables["GameTable"].Any(row => row.Index.ToString() == step.param1);
        if (!hasRoom)
            yield return $"GameTable has no room {step.param1}.";
    }

    static string[] Texts(BS_TUTORIAL step) => step.actionType switch
    {
        StepType.MessageNPC or StepType.MessageNPCWithDia => [step.param1, step.param2, step.param3],
        StepType.MessageTop => [step.param1],
        StepType.MessageTexture => [step.param1, step.param2],
        StepType.ArrowWithMessageTop or StepType.ExtraCueLevelupItem or StepType.ExtraGameStart1 or StepType.ExtraGameStart3 =>
            [step.param4],
        _ => [],
    };
}

namespace Felthaven.Game.Tutorial;

/// <summary>The tutorial's steps by chapter, from a table that designers write.</summary>
public static class TutorialSteps
{
    const string Name = "Tutorial_Table", BuiltIn = "Table/Tutorial_Table.csv";

    /// <summary>Reads the table up to the first line that isn't a step.</summary>
    public static Dictionary<int, BS_TUTORIAL[]> Load()
    {
        TextAsset? file = GlobalGameData.Instant.documentPatchDataList?.Find(static file => file.Name == Name);
        LogFile.Write(file != null ? "Tutorial Data Patch On Load!" : "Tutorial Data Resources On Load!");
        return Read((file ?? AssetFiles.Instant.LoadAsset<TextAsset>(BuiltIn))?.Text ?? "");
    }

    public static Dictionary<int, BS_TUTORIAL[]> Read(string text)
    {
        List<BS_TUTORIAL> steps = [];
        using StringReader lines = new(text);
        lines.ReadLine();
        while (lines.ReadLine() is { Length: > 0 } line && BS_TUTORIAL.TryRead(line, out BS_TUTORIAL step)) steps.Add(step);
        return steps.GroupBy(static step => step.chapter)
            .ToDictionary(static chapter => chapter.Key, static chapter => chapter.OrderBy(static step => step.step).ToArray());
    }
}

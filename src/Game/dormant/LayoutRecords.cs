// Dormant until layouts are written down outside the code.
namespace Felthaven.Game.Dormant;

/// <summary>What was written down about the objects of one kind.</summary>
/// <param name="folder">Among the game's resources.</param>
sealed class LayoutRecords(string folder)
{
    int count;

    public int NextNumber() => ++count;

    /// <summary>Each second piece of the file, whatever stands before its colon.</summary>
    public string[]? Find(int number)
    {
        string path = $"{folder}/RecordNo_{number}";
        if (!Stage.Resources.HasFile(path) || Stage.Resources.Load<TextAsset>(path) is not { } record) return null;
        return [.. record.Text.Split('\n', ':').Where(static (_, place) => place % 2 == 1).Select(static value => value.TrimEnd())];
    }
}

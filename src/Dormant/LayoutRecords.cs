// Dormant until layouts are kept in files instead of in the code.
namespace Felthaven.Game.Dormant;

/// <summary>Reads the layout files for objects of one kind.</summary>
/// <param name="folder">Folder of the files, among the game's resources.</param>
sealed class LayoutRecords(string folder)
{
    int count;

    public int NextNumber() => ++count;

    /// <summary>The values in an object's file, without the names in front of their colons. Null if there is no file.</summary>
    public string[]? Find(int number)
    {
        string path = $"{folder}/RecordNo_{number}";
        if (!Stage.Resources.HasFile(path) || Stage.Resources.Load<TextAsset>(path) is not { } record) return null;
        return [.. record.Text.Split('\n', ':').Where(static (_, place) => place % 2 == 1).Select(static value => value.TrimEnd())];
    }
}

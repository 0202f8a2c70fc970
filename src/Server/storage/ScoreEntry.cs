namespace Felthaven.Server.Storage;

/// <summary>A row of a <see cref="ScoreList"/>.</summary>
/// <param name="Number">Serial of a player, a club, a shot or a cup.</param>
/// <param name="Score">Above 0.</param>
public readonly record struct ScoreEntry(long Number, long Score) : IComparable<ScoreEntry>
{
    public int CompareTo(ScoreEntry other) => Score == other.Score ? Number.CompareTo(other.Number) : other.Score.CompareTo(Score);
}

namespace Felthaven.Core.Data;

/// <summary>Whoever has no picture of his own has one of the drawn faces, by his number: the same for himself and for all others.</summary>
public static class DrawnFaces
{
    const int Count = 59;

    static readonly string[] names = [.. Enumerable.Range(1, Count).Select(face => $"profile_dummy{face:00}")];

    /// <summary>Name of the sprite, and of the picture on the server.</summary>
    public static string Of(long player) => names[(int)((ulong)player % Count)];

    /// <summary>The face that a link to a picture leads to; null for a picture of somebody's own.</summary>
    public static string? At(string link) => link.EndsWith(".jpg", StringComparison.Ordinal) ? Array.Find(names, name => link.AsSpan(0, link.Length - 4).EndsWith(name)) : null;
}

namespace Felthaven.Core.Data;

/// <summary>
/// Drawn faces for players without a picture of their own. The player's number decides which, so that everybody sees the same one.
/// </summary>
public static class DrawnFaces
{
    const int Count = 59;

    static readonly string[] names = [.. Enumerable.Range(1, Count).Select(face => $"profile_dummy{face:00}")];

    /// <summary>Name of the player's drawn face, both as a sprite and as a picture on the server.</summary>
    public static string Of(long player) => names[(int)((ulong)player % Count)];

    /// <summary>The drawn face to which a picture link leads; null for any other picture.</summary>
    public static string? At(string link) =>
        link.EndsWith(".jpg", StringComparison.Ordinal) ? Array.Find(names, name => link.AsSpan(0, link.Length - 4).EndsWith(name)) : null;
}

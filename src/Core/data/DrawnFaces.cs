namespace Felthaven.Core.Data;

/// <summary>Whoever has no picture of his own has one of the drawn faces, by his number: the same for himself and for all others.</summary>
public static class DrawnFaces
{
    const int Count = 59;

    static readonly string[] names = [.. Enumerable.Range(1, Count).Select(face => $"profile_dummy{face:00}")];

    /// <summary>Name of the sprite, and of the picture on the server.</summary>
    public static string Of(long player) => names[(int)((ulong)player % Count)];
}

namespace Felthaven.Sounds.Music;

/// <summary>A chord, named by its root and kind. The bass plays the root, so the piano mostly leaves it out.</summary>
public sealed record Chord(int Root, int[] Tones)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        ["maj9"] = [4, 7, 11, 2],
        ["69"] = [4, 7, 9, 2],
        ["m9"] = [3, 7, 10, 2],
        ["m11"] = [3, 5, 10, 2],
        ["9"] = [4, 7, 10, 2],
        ["13"] = [4, 9, 10, 2],
        ["7b9"] = [4, 7, 10, 1],
        ["sus"] = [5, 7, 10, 2],
        ["m7b5"] = [3, 6, 10, 0],
    };

    public static Chord? Read(string name)
    {
        int root = name.Length == 0 ? -1 : "C D EF G A B".IndexOf(name[0], StringComparison.Ordinal), at = 1;
        if (root < 0) return null;
        if (name.Length > 1 && name[1] is 'b' or '#') root += name[at++] == 'b' ? -1 : 1;
        return kinds.TryGetValue(name[at..], out int[]? tones) ? new((root + 12) % 12, tones) : null;
    }

    /// <summary>Returns piano keys for this chord, close to those that the hand held before.</summary>
    public int[] Under(int[] hand)
    {
        int[] best = [];
        double least = double.MaxValue;
        for (int lowest = 52; lowest <= 63; lowest++)
        {
            if (!Tones.Any(tone => (Root + tone) % 12 == lowest % 12)) continue;
            int[] keys = [.. Tones.Select(tone => lowest + (Root + tone - lowest % 12 + 24) % 12).Order()];
            double way = 2.5 * Math.Abs(keys.Average() - 62.5);
            for (int i = 0; i < hand.Length; i++) way += Math.Abs(keys[i] - hand[i]);
            if (way < least) (best, least) = (keys, way);
        }

        return best;
    }
}

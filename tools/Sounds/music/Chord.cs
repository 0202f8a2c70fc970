namespace Felthaven.Sounds.Music;

/// <summary>A chord by its usual name: root, then kind. The bass has the root, so the piano leaves it out.</summary>
public sealed record Chord(int Root, int[] Tones, int[] Scale)
{
    static readonly Dictionary<string, (int[] Tones, int[] Scale)> kinds = new()
    {
        ["maj9"] = ([4, 7, 11, 2], [2, 4, 7, 9, 11]),
        ["69"] = ([4, 7, 9, 2], [0, 2, 4, 7, 9]),
        ["m9"] = ([3, 7, 10, 2], [0, 2, 3, 7, 10]),
        ["m11"] = ([3, 5, 10, 2], [0, 3, 5, 7, 10]),
        ["9"] = ([4, 7, 10, 2], [0, 2, 4, 7, 9]),
        ["13"] = ([4, 9, 10, 2], [0, 2, 4, 7, 9]),
        ["7b9"] = ([4, 7, 10, 1], [1, 4, 7, 10]),
        ["sus"] = ([5, 7, 10, 2], [0, 2, 5, 7, 9]),
        ["m7b5"] = ([3, 6, 10, 0], [0, 3, 6, 10]),
    };

    public static Chord? Read(string name)
    {
        int root = name.Length == 0 ? -1 : "C D EF G A B".IndexOf(name[0], StringComparison.Ordinal), at = 1;
        if (root < 0) return null;
        if (name.Length > 1 && name[1] is 'b' or '#') root += name[at++] == 'b' ? -1 : 1;
        return kinds.TryGetValue(name[at..], out var kind) ? new((root + 12) % 12, kind.Tones, kind.Scale) : null;
    }

    /// <summary>The keys under the right hand, as near as can be to where it was before.</summary>
    public int[] Under(int[] hand)
    {
        int[] best = [];
        double least = double.MaxValue;
        for (int lowest = 52; lowest <= 63; lowest++)
        {
            if (!Tones.Any(tone => (Root + tone) % 12 == lowest % 12)) continue;
            int[] keys = [.. Tones.Select(tone => lowest + (Root + tone - lowest % 12 + 24) % 12).Order()];
            double way = 2.5 * Math.Abs(keys.Average() - 61);
            for (int i = 0; i < hand.Length; i++) way += Math.Abs(keys[i] - hand[i]);
            if (way < least) (best, least) = (keys, way);
        }

        return best;
    }

    /// <summary>The key for a tune that is nearest to the wanted one.</summary>
    public int Near(int key)
    {
        for (int away = 0; ; away = away > 0 ? -away : 1 - away)
            if (Scale.Contains((key + away - Root + 120) % 12)) return key + away;
    }
}

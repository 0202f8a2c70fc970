/*
 * Builds the list of patterns against which a shot's events are matched. Build expands each base
 * sequence into its variants, either by mirroring or by quarter turns, and gives each variant its
 * own PatternDef, because that object keeps the progress of a shot.
 */
using static Felthaven.Core.Rules.Carom._3CUSHION_PATTERN;

namespace Felthaven.Core.Rules.Carom;

/// <summary>
/// All patterns of a cue ball's way. Each is written down for one corner of the table, and mirrored or turned to the others. If several fit
/// a shot, the last one names it.
/// </summary>
public static class PatternCatalogue
{
    /// <summary>
    /// The index is the old step and the value the new one; 0, the ball, stays. The first swaps
    /// cushions 1 and 3, the second 2 and 4, the third both: [0, 1, 2, 3] becomes [0, 3, 2, 1], [0,
    /// 1, 4, 3] or [0, 3, 4, 1].
    /// </summary>
    static readonly int[] longs = [0, 3, 2, 1, 4], shorts = [0, 1, 4, 3, 2], both = [0, 3, 4, 1, 2];

    public static PatternDef[] Build()
    {
        List<PatternDef> all = [];
        AddMirrored(INLONG, [0, 1, 2, 3], PatternTurn.Changed, longs, both, shorts);
        AddMirrored(OUTLONG, [0, 2, 1, 3], PatternTurn.Same, longs, both, shorts);
        AddMirrored(OUTLONG, [0, 2, 1, 4], PatternTurn.Same, longs, both, shorts);
        // No long cushion occurs here, so the other mirrors would only give duplicates.
        AddMirrored(OUTLONG2, [0, 2, 4, 2], PatternTurn.Any, shorts);
        // Same steps as INLONG; only the turn at the first cushion tells them apart.
        AddMirrored(OUTSHORT, [0, 1, 2, 3], PatternTurn.Same, longs, both, shorts);
        AddMirrored(CUT, [0, 2, 1, 3], PatternTurn.Changed, longs, both, shorts);
        AddMirrored(CUT, [0, 2, 1, 4], PatternTurn.Changed, longs, both, shorts);
        AddTurned(TICKY, [1, 0, 1, 2]);
        AddTurned(RAILBANK, [1, 0, 2, 3]);
        AddTurned(RAILBANK, [1, 0, 3, 2]);
        AddTurned(DOUBLERAIL, [0, 1, 2, 1]);
        AddTurned(PLATE, [1, 0, 2, 1]);
        AddTurned(PLATE, [1, 2, 1, 0]);
        AddMirrored(REVERSE, [0, 1, 3, 2], PatternTurn.Any, longs, both, shorts);
        AddMirrored(DOUBLE, [0, 1, 3, 1], PatternTurn.Any, longs);
        return [.. all];

        void AddMirrored(_3CUSHION_PATTERN pattern, int[] steps, PatternTurn turn, params int[][] mirrors)
        {
            all.Add(new PatternDef(pattern, steps, turn));
            foreach (int[] mirror in mirrors) all.Add(new PatternDef(pattern, Mirror(steps, mirror), turn));
        }

        void AddTurned(_3CUSHION_PATTERN pattern, int[] steps)
        {
            foreach (int[] side in (int[][])[steps, Mirror(steps, shorts)])
            {
                for (int quarter = 0; quarter < 4; quarter++)
                {
                    // At most 4 + 3 = 7, which wraps to 3. An odd quarter swaps long and short
                    // cushions, which mirroring never does.
                    int[] turned = [.. side.Select(step => step == 0 ? 0 : CushionId.getCushionId(step + quarter))];
                    all.Add(new PatternDef(pattern, turned, PatternTurn.Any));
                }
            }
        }
    }

    static int[] Mirror(int[] steps, int[] mirror) => [.. steps.Select(step => mirror[step])];
}

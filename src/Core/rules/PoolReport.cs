using System.Numerics;
using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules;

/// <summary>What a shot at pool has done, as far as the rules need to know.</summary>
/// <param name="FirstBall">The ball that the cue ball met first; 0 for none.</param>
/// <param name="Cushions">Object balls that touched a cushion, and the cue ball if it touched one before any ball.</param>
/// <param name="Potted">In the order in which they dropped.</param>
public sealed record PoolReport(int FirstBall, BallSet Cushions, IReadOnlyList<PottedBall> Potted)
{
    /// <summary>In messages ball n is bit n-1, and the cue ball shares a bit with the 15.</summary>
    const int CueBallBit = 0x4000;
    const int PocketShift = 16;

    /// <summary>Balls that met a cushion or dropped.</summary>
    public BallSet Moved => Cushions | BallSet.Of(Potted.Select(one => one.Ball));

    public int ContactBits => Bit(FirstBall);

    public int CushionBits => Moved.Bits >> 1 | (Moved.Contains(PoolBalls.CueBall) ? CueBallBit : 0);

    public List<int> PocketBits => [.. Potted.Select(one => 1 << (PocketShift + one.Pocket) | Bit(one.Ball))];

    /// <summary>Reports the shot of a table whose balls have come to rest.</summary>
    /// <param name="dropped">Balls that have left the table, in the order in which they dropped.</param>
    public static PoolReport Of(TableWorld table, IReadOnlyList<int> dropped)
    {
        BallSet cushions = table.Physic.is_queball_first_wall_collision() ? BallSet.One(PoolBalls.CueBall) : default;
        for (int i = 1; i < table.GetBallCount(); i++)
        {
            if (table.GetBall(i)!.wallcnt > 0) cushions |= BallSet.One(i);
        }

        List<PottedBall> potted = [];
        foreach (int ball in dropped)
        {
            // A ball that was put back on the table has no pocket any more.
            if (table.GetBall(ball)!.in_hole_store is var pocket and not 0) potted.Add(new PottedBall(ball, Pockets.OnScreen(pocket)));
        }

        return new PoolReport(Math.Max(0, table.Physic.first_collision_ball_id()), cushions, potted);
    }

    /// <summary>
    /// Reads the fields of a message. What can't have happened is left out: a ball that wasn't on the table, or one that drops twice. While
    /// the 15 is on the table, the bit that it shares with the cue ball counts for the 15: on a break it often runs to a cushion, and the
    /// cue ball hardly ever touches one before the rack.
    /// </summary>
    public static PoolReport Read(BallSet table, int contactBits, int cushionBits, IReadOnlyList<int> pocketBits)
    {
        BallSet cushions = new BallSet(cushionBits << 1) & table;
        if ((cushionBits & CueBallBit) != 0 && !table.Contains(15)) cushions |= BallSet.One(PoolBalls.CueBall);
        BallSet canDrop = table | BallSet.One(PoolBalls.CueBall);
        List<PottedBall> potted = [];
        foreach (int bits in pocketBits)
        {
            PottedBall one = new(BallOf(bits & 0x7FFF), BitOperations.TrailingZeroCount(bits >> PocketShift));
            if (!canDrop.Contains(one.Ball)) continue;
            canDrop -= BallSet.One(one.Ball);
            potted.Add(one);
        }

        int first = BallOf(contactBits & 0x7FFF);
        return new PoolReport(table.Contains(first) ? first : 0, cushions, potted);
    }

    /// <summary>This report as its receiver reads it: a message can't hold every detail.</summary>
    public PoolReport AsTold(BallSet table) => Read(table, ContactBits, CushionBits, PocketBits);

    static int Bit(int ball) => ball > 0 ? 1 << (ball - 1) : 0;

    static int BallOf(int bits) => bits == 0 ? 0 : BitOperations.TrailingZeroCount(bits) + 1;
}

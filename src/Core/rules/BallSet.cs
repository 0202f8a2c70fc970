using System.Numerics;

namespace Felthaven.Core.Rules;

/// <summary>Some of the balls 0 to 15, without any order.</summary>
/// <param name="Bits">Bit n for ball n.</param>
public readonly record struct BallSet(int Bits)
{
    public static BallSet Of(IEnumerable<int> balls) => Of([.. balls]);

    public static BallSet Of(params ReadOnlySpan<int> balls)
    {
        BallSet all = default;
        foreach (int ball in balls) all |= One(ball);
        return all;
    }

    public static BallSet One(int ball) => new(1 << ball);

    public static BallSet Range(int first, int last) => new((2 << last) - (1 << first));

    public int Count => BitOperations.PopCount((uint)Bits);

    public bool IsEmpty => Bits == 0;

    /// <summary>The lowest ball of the set; 32 if it is empty.</summary>
    public int Lowest => BitOperations.TrailingZeroCount(Bits);

    public bool Contains(int ball) => (Bits >> ball & 1) != 0;

    public static BallSet operator |(BallSet one, BallSet other) => new(one.Bits | other.Bits);

    public static BallSet operator &(BallSet one, BallSet other) => new(one.Bits & other.Bits);

    public static BallSet operator -(BallSet one, BallSet other) => new(one.Bits & ~other.Bits);
}

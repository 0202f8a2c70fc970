namespace Felthaven.Core.Rules;

/// <summary>A frame of pool between two shots, as the rules see it. The shooter is whoever plays next.</summary>
public readonly record struct PoolTurn
{
    /// <summary>The shooter, 0 or 1.</summary>
    public int Seat { get; init; }

    /// <summary>Nobody has broken yet.</summary>
    public bool IsBreak { get; init; }

    public bool BallInHand { get; init; }

    /// <summary>Object balls that lie there.</summary>
    public BallSet Table { get; init; }

    /// <summary>The shooter's group; the opponent plays the other one.</summary>
    public PlayBallType Group { get; init; }

    /// <summary>Balls for which the shooter holds a card, where one plays by cards.</summary>
    public BallSet Cards { get; init; }

    public BallSet OpponentsCards { get; init; }

    /// <summary>0 to 5, where the shooter has named one.</summary>
    public int? CalledPocket { get; init; }

    /// <summary>What the shooter still has to pot of his group.</summary>
    public BallSet OwnBalls => Table & PoolBalls.Of(Group);

    /// <summary>All balls of his group are down.</summary>
    public bool IsForBlack => Group != PlayBallType.None && OwnBalls.IsEmpty;

    /// <summary>The same table in front of the other player.</summary>
    public PoolTurn Passed() => this with
    {
        Seat = 1 - Seat,
        Group = PoolBalls.Other(Group),
        Cards = OpponentsCards,
        OpponentsCards = Cards,
        CalledPocket = null,
    };
}

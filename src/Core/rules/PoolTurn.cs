namespace Felthaven.Core.Rules;

/// <summary>A frame of pool between two shots, as the rules see it. The shooter is the player whose turn comes next.</summary>
public readonly record struct PoolTurn
{
    /// <summary>The shooter, 0 or 1.</summary>
    public int Seat { get; init; }

    /// <summary>Nobody has broken yet.</summary>
    public bool IsBreak { get; init; }

    public bool BallInHand { get; init; }

    /// <summary>Object balls on the table.</summary>
    public BallSet Table { get; init; }

    /// <summary>The shooter's group of balls; the opponent has the other group.</summary>
    public PlayBallType Group { get; init; }

    /// <summary>At 8-ball by cards: balls for which the shooter holds a card.</summary>
    public BallSet Cards { get; init; }

    public BallSet OpponentsCards { get; init; }

    /// <summary>0 to 5; null if the shooter hasn't called a pocket.</summary>
    public int? CalledPocket { get; init; }

    /// <summary>Balls of the shooter's group that are still on the table.</summary>
    public BallSet OwnBalls => Table & PoolBalls.Of(Group);

    /// <summary>Whether the shooter's group is off the table, so that only the 8 is left to pot.</summary>
    public bool IsForBlack => Group != PlayBallType.None && OwnBalls.IsEmpty;

    /// <summary>The same table when the opponent is to shoot.</summary>
    public PoolTurn Passed() => this with
    {
        Seat = 1 - Seat,
        Group = PoolBalls.Other(Group),
        Cards = OpponentsCards,
        OpponentsCards = Cards,
        CalledPocket = null,
    };
}

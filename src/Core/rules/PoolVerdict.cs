namespace Felthaven.Core.Rules;

/// <summary>What follows from a shot.</summary>
public readonly record struct PoolVerdict
{
    public PoolFoul Foul { get; init; }

    /// <summary>The group that this shot gave to the shooter.</summary>
    public PlayBallType Group { get; init; }

    /// <summary>Balls that the shooter potted fairly and had to pot. Some rooms pay for them.</summary>
    public BallSet Scored { get; init; }

    /// <summary>A potted ball that is spotted again.</summary>
    public int? Returned { get; init; }

    /// <summary>The seat that has won the frame; null while it goes on.</summary>
    public int? Winner { get; init; }

    /// <summary>The next turn. After the last shot of a frame only its balls on the table mean anything.</summary>
    public PoolTurn Next { get; init; }

    /// <summary>
    /// The verdict if a character forgives the foul, which then costs only the turn. A lost frame stays lost, and a potted cue ball still
    /// has to be placed by hand.
    /// </summary>
    public PoolVerdict Forgive(PoolReport shot) => Winner != null || shot.Potted.Any(static one => one.Ball == PoolBalls.CueBall)
        ? this
        : this with { Foul = PoolFoul.None, Next = Next with { BallInHand = false } };
}

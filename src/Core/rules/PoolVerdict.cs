namespace Felthaven.Core.Rules;

/// <summary>What follows from a shot.</summary>
public readonly record struct PoolVerdict
{
    public PoolFoul Foul { get; init; }

    /// <summary>The group that this shot gave to the shooter.</summary>
    public PlayBallType Group { get; init; }

    /// <summary>Balls that the shooter potted fairly and had to pot; there is pay for them in some rooms.</summary>
    public BallSet Scored { get; init; }

    /// <summary>A potted ball that comes back on the table.</summary>
    public int? Returned { get; init; }

    /// <summary>The seat that has won the frame.</summary>
    public int? Winner { get; init; }

    /// <summary>Who plays next, and with what; after the last shot of a frame only the table counts.</summary>
    public PoolTurn Next { get; init; }

    /// <summary>
    /// The same where a character speaks up for the shooter: his foul costs nothing but the turn. A lost frame stays lost, and a potted cue
    /// ball has to come into somebody's hand.
    /// </summary>
    public PoolVerdict Forgive(PoolReport shot) => Winner != null || shot.Potted.Any(static one => one.Ball == PoolBalls.CueBall)
        ? this
        : this with { Foul = PoolFoul.None, Next = Next with { BallInHand = false } };
}

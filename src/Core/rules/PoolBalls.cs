namespace Felthaven.Core.Rules;

/// <summary>The balls of pool by their numbers.</summary>
public static class PoolBalls
{
    public const int CueBall = 0;
    public const int Black = 8;
    public const int Nine = 9;

    public static readonly BallSet Solids = BallSet.Range(1, 7);
    public static readonly BallSet Stripes = BallSet.Range(9, 15);

    /// <summary>Empty without a group.</summary>
    public static BallSet Of(PlayBallType group) => group switch
    {
        PlayBallType.SolidBall => Solids,
        PlayBallType.StripeBall => Stripes,
        PlayBallType.NineBall => BallSet.Range(1, 15),
        _ => default,
    };

    /// <summary>The black one belongs to nobody.</summary>
    public static PlayBallType GroupOf(int ball) =>
        Solids.Contains(ball) ? PlayBallType.SolidBall : Stripes.Contains(ball) ? PlayBallType.StripeBall : PlayBallType.None;

    /// <summary>What the opponent plays.</summary>
    public static PlayBallType Other(PlayBallType group) => group switch
    {
        PlayBallType.SolidBall => PlayBallType.StripeBall,
        PlayBallType.StripeBall => PlayBallType.SolidBall,
        _ => group,
    };
}

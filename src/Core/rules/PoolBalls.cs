namespace Felthaven.Core.Rules;

/// <summary>The balls of pool by their numbers.</summary>
public static class PoolBalls
{
    public const int CueBall = 0;
    public const int Black = 8;
    public const int Nine = 9;

    public static readonly BallSet Solids = BallSet.Range(1, 7);
    public static readonly BallSet Stripes = BallSet.Range(9, 15);

    /// <summary>The balls of a group; empty if there is no group yet.</summary>
    public static BallSet Of(PlayBallType group) => group switch
    {
        PlayBallType.SolidBall => Solids,
        PlayBallType.StripeBall => Stripes,
        PlayBallType.NineBall => BallSet.Range(1, 15),
        _ => default,
    };

    /// <summary>None for the 8 and the cue ball, which belong to no group.</summary>
    public static PlayBallType GroupOf(int ball) =>
        Solids.Contains(ball) ? PlayBallType.SolidBall : Stripes.Contains(ball) ? PlayBallType.StripeBall : PlayBallType.None;

    /// <summary>The opponent's group.</summary>
    public static PlayBallType Other(PlayBallType group) => group switch
    {
        PlayBallType.SolidBall => PlayBallType.StripeBall,
        PlayBallType.StripeBall => PlayBallType.SolidBall,
        _ => group,
    };
}

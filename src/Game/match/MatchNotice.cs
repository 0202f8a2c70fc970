namespace Felthaven.Game.Match;

/// <summary>What a player is told when a turn begins.</summary>
public enum MatchNotice
{
    CueBreakBall = 1,
    Turn = 4,
    FreeBall = 5,
    CueBallNotHit = 6,
    CueBallPocket = 8,
}

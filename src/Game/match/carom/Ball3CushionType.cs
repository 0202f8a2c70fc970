namespace Felthaven.Game.Match.Carom;

/// <summary>A carom player's own cue ball; the value is the ball's number.</summary>
public enum Ball3CushionType
{
    BallWhite = 0,
    BallYellow = 1,
}

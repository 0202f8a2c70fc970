namespace Felthaven.Game.Match;

public enum PlayTurn
{
    /// <summary>Before the first turn.</summary>
    TurnWait = 0,
    TurnOn = 1,

    /// <summary>It isn't this player's turn.</summary>
    TurnOff = 2,
    TurnShot = 3,
}

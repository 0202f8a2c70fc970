namespace Felthaven.Game.State;

/// <summary>The current match against other players.</summary>
public sealed class MatchInfo
{
    /// <summary>Seed for the rack at pool and the balls' first roll at carom, so that both players get the same.</summary>
    public int randomSeed { get; set; } = 100;

    /// <summary>In a series, the winner of the last frame.</summary>
    public long lastWinnerSerial { get; set; }

    /// <summary>The server has closed the match while no frame was being played: a player has left, or was away for too long.</summary>
    public bool pvpClosed { get; set; }

    /// <summary>
    /// The match has ended without a winner: the server had failed, and a player didn't return. The game scene resets this.
    /// </summary>
    public bool isCalledOff { get; set; }

    /// <summary>Whether the player has left the match or the cup. Over a dead connection the server hasn't heard that.</summary>
    public bool hasLeft { get; set; }

    /// <summary>A sentence on why the match has ended; empty if it needs none.</summary>
    public string endReason { get; set; } = "";

    /// <summary>The final score, the player's own points first; empty if there is none.</summary>
    public string endScore { get; set; } = "";

    /// <summary>False if the loser left, stayed away or let several turns run out. Then the loser gets no experience.</summary>
    public bool isPlayedOut { get; set; } = true;

    /// <summary>The winner's prize after others have given up; null if the room's prize is paid.</summary>
    public long? forfeitPrize { get; set; }

    /// <summary>
    /// At carom: the player's cue ball in the last match, or in its rematch once that is agreed. Null until a match with this opponent has
    /// ended.
    /// </summary>
    public Ball3CushionType? ownBall { get; set; }

    // Stakes won by the player, won by the opponent (both below 0 if lost), and still on the table.
    public long cushion3TakeMoney { get; set; }
    public long cushion3TakenMoney { get; set; }
    public long cushion3TableMoney { get; set; }
}

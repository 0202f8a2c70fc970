namespace Felthaven.Game.State;

/// <summary>The match against others that is being played.</summary>
public sealed class MatchInfo
{
    /// <summary>Both players rack and roll from it.</summary>
    public int randomSeed { get; set; } = 100;

    /// <summary>Who won the game before, in a series.</summary>
    public long lastWinnerSerial { get; set; }

    /// <summary>The server has ended the match. The game scene acts on it and takes it back.</summary>
    public bool pvpClosed { get; set; }

    /// <summary>It has ended it without a winner: it had failed, and the opponent isn't back. The game scene takes that back, too.</summary>
    public bool isCalledOff { get; set; }

    /// <summary>Why the match has ended as it has, in a sentence; empty where that needs none.</summary>
    public string endReason { get; set; } = "";

    /// <summary>Between the two players, his own points first; empty where no points are counted.</summary>
    public string endScore { get; set; } = "";

    /// <summary>Nobody has left, or slept three turns long: who has lost has learned something, too.</summary>
    public bool isPlayedOut { get; set; } = true;

    /// <summary>What the winner gets because others have given up; null where it is the room's prize.</summary>
    public long? forfeitPrize { get; set; }

    /// <summary>At carom: the player's own ball in this match, or in the last one. Null as long as nobody knows who begins.</summary>
    public Ball3CushionType? ownBall { get; set; }

    // Bets at 3-cushion: won by the player, lost by him, and on the table.
    public long cushion3TakeMoney { get; set; }
    public long cushion3TakenMoney { get; set; }
    public long cushion3TableMoney { get; set; }
}

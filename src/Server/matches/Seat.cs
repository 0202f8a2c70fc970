using Felthaven.Core.Rules;

namespace Felthaven.Server.Matches;

/// <summary>One of the two players of a match.</summary>
public sealed class Seat
{
    public long Player { get; set; }

    public SeatKind Kind { get; set; }

    /// <summary>Has done what the match waits for: is ready, has a table, wants to play again.</summary>
    public bool IsReady { get; set; }

    /// <summary>Has gone for good.</summary>
    public bool HasLeft { get; set; }

    /// <summary>Since when the line has been lost.</summary>
    public DateTime? Missing { get; set; }

    /// <summary>It isn't his fault that he is missing, so that it costs him no chance.</summary>
    public bool IsExcused { get; set; }

    /// <summary>Is back, but his game is still setting up the table.</summary>
    public bool IsComing { get; set; }

    /// <summary>How often the player has come back to this frame after a line of his was lost.</summary>
    public int Returns { get; set; }

    /// <summary>
    /// How often his game has signed in again in this frame over the line that had led him back. A few times that costs no chance; else his opponent
    /// would wait for ever.
    /// </summary>
    public int SignIns { get; set; }

    /// <summary>Frames won against this opponent since they met.</summary>
    public int Wins { get; set; }

    /// <summary>Points of this frame.</summary>
    public int Score { get; set; }

    /// <summary>Balls that he has potted, where players are told.</summary>
    public BallSet Potted { get; set; }

    /// <summary>How full the gauge of his characters is, in thousandths.</summary>
    public int Gauge { get; set; }

    /// <summary>Turns in a row without a shot.</summary>
    public int TimeOuts { get; set; }

    /// <summary>What a made-up player has; persons have a purse.</summary>
    public long Coins { get; set; }

    /// <summary>Won from the other one and the pot since the frame began; below 0 what it has cost.</summary>
    public long Takings { get; set; }

    /// <summary>Cards that he still has to get rid of, 1 to 52, where one plays by cards.</summary>
    public List<sbyte> Cards { get; set; } = [];

    public List<sbyte> DroppedCards { get; set; } = [];

    /// <summary>What this player's table has told about the shot.</summary>
    public rq_pvp_shot_result_b? Report { get; set; }

    public static Seat For(long player) => new() { Player = player };

    /// <summary>A game of his own plays along, now or later.</summary>
    internal bool IsPerson => Kind == SeatKind.Person;

    internal bool IsHere => Missing == null && !HasLeft;

    internal void BeginFrame()
    {
        IsReady = false;
        Returns = SignIns = Score = TimeOuts = 0;
        Takings = 0;
        Potted = default;
        Report = null;
    }
}

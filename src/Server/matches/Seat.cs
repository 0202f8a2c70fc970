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

    /// <summary>Since when the connection has been lost.</summary>
    public DateTime? Missing { get; set; }

    /// <summary>Missing through no fault of the player: coming back doesn't count against the limit.</summary>
    public bool IsExcused { get; set; }

    /// <summary>Is back, but the client is still setting up the table.</summary>
    public bool IsComing { get; set; }

    /// <summary>How often the player has come back to this frame after losing the connection. Excused absences don't count.</summary>
    public int Returns { get; set; }

    /// <summary>
    /// How often the client has signed in again on the connection on which the player had come back to this match. The first two times
    /// count against nobody; without a limit the opponent could wait for ever.
    /// </summary>
    public int SignIns { get; set; }

    /// <summary>Matches won against this opponent since they met.</summary>
    public int Wins { get; set; }

    /// <summary>Points of this frame.</summary>
    public int Score { get; set; }

    public BallSet Potted { get; set; }

    /// <summary>How full the gauge of the player's characters is, in thousandths of a percent.</summary>
    public int Gauge { get; set; }

    /// <summary>What the player's client has last reported: by how many marks characters lengthen the aim trail.</summary>
    public int ExtraAim { get; set; }

    /// <summary>Turns in a row without a shot.</summary>
    public int TimeOuts { get; set; }

    /// <summary>Messages that the player has sent. Each new turn takes off as many as a turn allows.</summary>
    public int Said { get; set; }

    /// <summary>When the pauses after the player's messages are over, as <see cref="RateLimit"/> counts them.</summary>
    public DateTime SaidUntil { get; set; }

    /// <summary>What a made-up player has; persons have a purse.</summary>
    public long Coins { get; set; }

    /// <summary>Won from the opponent and the pot since the frame began; negative if lost.</summary>
    public long Takings { get; set; }

    /// <summary>Cards that the player still has to get rid of, 1 to 52, in rooms with cards.</summary>
    public List<sbyte> Cards { get; set; } = [];

    public List<sbyte> DroppedCards { get; set; } = [];

    /// <summary>
    /// What this player's client has reported about the shot. Empty if the server has its own result, and only needs to know that it came.
    /// </summary>
    public rq_pvp_shot_result_b? Report { get; set; }

    public static Seat For(long player) => new() { Player = player };

    /// <summary>Has a client, connected or not.</summary>
    internal bool IsPerson => Kind == SeatKind.Person;

    internal bool IsHere => Missing == null && !HasLeft;

    internal void BeginFrame()
    {
        IsReady = false;
        Returns = SignIns = Score = TimeOuts = Said = 0;
        SaidUntil = default;
        Takings = 0;
        Potted = default;
        Report = null;
    }
}

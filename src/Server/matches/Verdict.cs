using Felthaven.Core.Rules;

namespace Felthaven.Server.Matches;

/// <summary>The result of a shot, kept until the balls rest on all tables and the next turn begins.</summary>
public sealed class Verdict
{
    /// <summary>The seat that has won the frame.</summary>
    public int? Winner { get; set; }

    /// <summary>The next turn at pool.</summary>
    public PoolTurn Pool { get; set; }

    /// <summary>The next turn at carom.</summary>
    public CaromTurn Carom { get; set; }

    /// <summary>The shot has brought a point, or a ball that counts.</summary>
    public bool Scores { get; set; }

    /// <summary>How many points a foul at carom has cost the shooter.</summary>
    public int LostPoints { get; set; }

    public bool IsFoul { get; set; }

    /// <summary>The winning ball, potted without winning and spotted again; 0 for none.</summary>
    public int Returned { get; set; }

    /// <summary>The group that the shooter has got.</summary>
    public PlayBallType Group { get; set; }
}

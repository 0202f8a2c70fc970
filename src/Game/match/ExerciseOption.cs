namespace Felthaven.Game.Match;

/// <summary>What a player has switched on for his practice.</summary>
public sealed class ExerciseOption
{
    public bool optNoLine { get; set; }

    /// <summary>The ball is in hand at every shot.</summary>
    public bool optFreeball { get; set; }
}

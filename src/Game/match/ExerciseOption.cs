namespace Felthaven.Game.Match;

/// <summary>Options that the player can switch on in practice.</summary>
public sealed class ExerciseOption
{
    public bool optNoLine { get; set; }

    /// <summary>Whether the cue ball is in hand at every shot.</summary>
    public bool optFreeball { get; set; }
}

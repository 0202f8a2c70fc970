namespace Felthaven.Game.Match;

/// <summary>Options that the player can switch on in practice.</summary>
public sealed class ExerciseOption
{
    public bool optNoLine { get; set; }

    /// <summary>Whether all balls can be moved before each shot.</summary>
    public bool optFreeball { get; set; }
}

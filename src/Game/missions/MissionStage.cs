namespace Felthaven.Game.Missions;

/// <summary>A stage that the player has reached.</summary>
public sealed class MissionStage
{
    public required int group { get; init; }
    public required int stageid { get; init; }

    /// <summary>0 until the player has passed the stage.</summary>
    public int stars { get; set; }
}

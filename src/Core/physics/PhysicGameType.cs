namespace Felthaven.Core.Physics;

public enum PhysicGameType
{
    GAME_8BALL = 0,
    GAME_9BALL = 1,
    GAME_3CUSHION = 2,
    GAME_4BALL = 3,
}

/// <summary>
/// The kind of cloth and balls that the simulation computes with, numbered like <see cref="PhysicGameType"/>. Any other number counts as
/// pool.
/// </summary>
public enum physic_mode
{
    mode_8ball = 0,
    mode_9ball = 1,
    mode_3cushion = 2,
    mode_4ball = 3,
}

namespace Felthaven.Core.Physics;

public enum PhysicGameType
{
    GAME_8BALL = 0,
    GAME_9BALL = 1,
    GAME_3CUSHION = 2,
    GAME_4BALL = 3,
}

/// <summary>The cloth and balls that the simulation reckons with; the same numbers as the game types. Those that aren't named here are pool.</summary>
public enum physic_mode
{
    mode_8ball = 0,
    mode_9ball = 1,
    mode_3cushion = 2,
    mode_4ball = 3,
}

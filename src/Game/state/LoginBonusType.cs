namespace Felthaven.Game.State;

/// <summary>What a login can be rewarded for. The months take turns.</summary>
public enum LoginBonusType
{
    NONE = -1,
    ODD = 1,
    EVEN = 2,
    EVENT_NEW = 3,
    EVENT_RETURN = 4,
}

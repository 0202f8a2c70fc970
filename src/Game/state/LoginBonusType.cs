namespace Felthaven.Game.State;

/// <summary>Kinds of login rewards. ODD and EVEN are those of odd and even months.</summary>
public enum LoginBonusType
{
    NONE = -1,
    ODD = 1,
    EVEN = 2,
    EVENT_NEW = 3,
    EVENT_RETURN = 4,
}

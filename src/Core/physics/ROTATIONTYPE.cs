namespace Felthaven.Core.Physics;

/// <summary>How a ball's path turned, seen from above.</summary>
public enum ROTATIONTYPE
{
    ROTATE_CW = 1,
    ROTATE_CCW = 2,
    ROTATE_UNKNOWN = 3,
}

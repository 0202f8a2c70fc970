namespace Felthaven.Core.Physics;

/// <summary>One place of the queue in the return tray; the first is furthest along.</summary>
public sealed class BallOutletInfo
{
    public bool valid;
    public int ballId = -1;
    public BallType? b;
}

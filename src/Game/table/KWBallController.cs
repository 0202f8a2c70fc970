namespace Felthaven.Game.Table;

/// <summary>One ball of the scene.</summary>
public sealed class KWBallController : Component
{
    public enum ShowType
    {
        Show = 0,

        /// <summary>Hidden, with its number drawn in its place.</summary>
        BallGeoHide = 1,
        AllHide = 2,
    }

    /// <summary>The ball's number.</summary>
    public int id { get; init; }

    public ShowType currShow { get; private set; }

    public void Show(ShowType type)
    {
        currShow = type;
        On = type == ShowType.Show;
    }
}

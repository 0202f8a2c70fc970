namespace Felthaven.Engine.Objects;

/// <summary>Something that can be shown on its way from where it was in the last frame but one to where it is now.</summary>
interface IOnItsWay
{
    /// <param name="share">0 for the former place, 1 for the present one.</param>
    void ShowOnTheWay(float share);

    void ShowArrived();
}

/// <summary>
/// All that moved in the last frame. A display shows its pictures at a pace of its own, so most of them fall between two
/// frames; there, everything in this list is drawn on its way.
/// </summary>
static class Movement
{
    static readonly List<IOnItsWay> moving = [];
    static int shown;

    /// <summary>While the player's hand moves things: they are shown where the hand is, not on their way there.</summary>
    public static bool ByHand { get; set; }

    /// <summary>The hand has moved something since this was last set.</summary>
    public static bool HandMoved { get; set; }

    public static bool Any => moving.Count > 0;

    public static void BeginFrame() => moving.Clear();

    public static void Add(IOnItsWay one) => moving.Add(one);

    public static void ShowOnTheWay(float share)
    {
        for (shown = 0; shown < moving.Count; shown++) moving[shown].ShowOnTheWay(share);
    }

    public static void ShowArrived()
    {
        while (shown > 0) moving[--shown].ShowArrived();
    }
}

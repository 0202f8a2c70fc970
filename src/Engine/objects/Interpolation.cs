namespace Felthaven.Engine.Objects;

/// <summary>Something that can be shown on its way from where it was in the last frame but one to where it is now.</summary>
interface IInterpolated
{
    /// <param name="share">0 for the former place, 1 for the present one.</param>
    void Interpolate(float share);

    void EndInterpolation();
}

/// <summary>
/// All that moved in the last frame. A display shows its pictures at a pace of its own, so most of them fall between two
/// frames; there, everything in this list is drawn on its way.
/// </summary>
static class Interpolation
{
    static readonly List<IInterpolated> moving = [];
    static int shown;

    /// <summary>
    /// Set while input is handled and while <see cref="Component.OnPicture"/> runs: what moves then is shown at its new place at once, not
    /// on its way there.
    /// </summary>
    public static bool ByHand { get; set; }

    /// <summary>Whether the player's input may have changed the picture, so that it has to be drawn again.</summary>
    public static bool HandMoved { get; set; }

    public static bool Any => moving.Count > 0;

    public static void BeginFrame() => moving.Clear();

    public static void Add(IInterpolated one) => moving.Add(one);

    public static void Interpolate(float share)
    {
        for (shown = 0; shown < moving.Count; shown++) moving[shown].Interpolate(share);
    }

    public static void EndInterpolation()
    {
        while (shown > 0) moving[--shown].EndInterpolation();
    }
}

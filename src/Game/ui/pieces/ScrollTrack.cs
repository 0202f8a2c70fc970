namespace Felthaven.Game.Ui.Pieces;

/// <summary>The thin scroll bar beside a list. <code>new ScrollTrack(area, 560) { At = … }</code></summary>
public sealed class ScrollTrack : Slab
{
    const int Thickness = 6;

    readonly HitArea hit = new();

    public ScrollTrack(ScrollArea area, int length, bool isOnChalk = false)
        : base(isOnChalk ? Planes.RailOnChalk : Planes.Rail, area.Sideways ? length : Thickness, area.Sideways ? Thickness : length)
    {
        Slab handle = new(isOnChalk ? Planes.RailFillOnChalk : Planes.RailFill, Thickness, Thickness) { Name = "Handle" };
        With = [hit, new ScrollBar { View = area.View, Handle = handle }];
        Children = [handle];
        Reach();
    }

    /// <summary>Only for upright bars.</summary>
    public int Length
    {
        set
        {
            Height = value;
            Reach();
        }
    }

    /// <summary>Lets the thin bar react to touches right beside it, too.</summary>
    void Reach() => hit.Size = new Vector2(Width + 16, Height + 16);
}

namespace Felthaven.Game.Ui.Pieces;

/// <summary>The thin bar beside a list. <code>new ScrollTrack(area, 560) { At = … }</code></summary>
public sealed class ScrollTrack : Slab
{
    const int Thickness = 6;

    public ScrollTrack(ScrollArea area, int length)
        : base(Planes.Rail, area.Sideways ? length : Thickness, area.Sideways ? Thickness : length)
    {
        Slab handle = new(Planes.RailFill, Thickness, Thickness) { Name = "Handle" };
        With = [new HitArea { Size = new Vector2(Width + 16, Height + 16) }, new ScrollBar { View = area.View, Handle = handle }];
        Children = [handle];
    }
}

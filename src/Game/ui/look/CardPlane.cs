namespace Felthaven.Game.Ui.Look;

/// <summary>The look of wide cards in a list and of the panel beside it, as for mails and presents to friends.</summary>
public static class CardPlane
{
    public const int Width = 856, Height = 104;

    public static readonly PlaneStyle Style = Planes.Panel with { Radius = 22f, Side = 0x0F121A, Depth = 5f, Shadow = default };
    public static readonly PlaneStyle SidePanel = Planes.Panel with { Radius = Corner.Card, Side = 0x0F121A, Depth = 6f };
}

/*
 * Spreads the dock buttons that are on over the bar in equal shares, and paints a small mark on
 * each border between two shares. OnLayout and Paint both divide by CountOpen, which keeps buttons
 * and marks in step.
 */
namespace Felthaven.Game.Lobby.Home;

/// <summary>The places that a player visits between matches, evenly spread over a bar.</summary>
sealed class Dock : Widget
{
    readonly DockButton[] places;

    public Dock(int width, params DockButton[] places)
    {
        this.places = places;
        Size = (width, 114);
        Children = [.. places];
    }

    protected override void OnLayout()
    {
        int open = CountOpen(), next = 0;
        foreach (DockButton place in places)
        {
            // With four places on and a bar 800 wide, the centres lie at 100, 300, 500 and 700.
            // Only shown places advance next, so a hidden one leaves no gap.
            if (place.On) place.At = new Vector2(Area.Left + Area.Width * (next++ + 0.5f) / open, Area.Centre.Y);
        }
    }

    protected override void Paint(Canvas canvas)
    {
        int open = CountOpen();
        if (open == 0) return;
        canvas.Plane(Planes.Panel, Area, Colour);
        for (int i = 1; i < open; i++)
            canvas.Sprite(
                "sight",
                Rect.Centred(new Vector2(Area.Left + Area.Width * i / open, Area.Centre.Y), 9f, 9f),
                Palette.Ink4.Faded(Colour.Alpha));
    }

    int CountOpen()
    {
        int open = 0;
        foreach (DockButton place in places) open += place.On ? 1 : 0;
        return open;
    }
}

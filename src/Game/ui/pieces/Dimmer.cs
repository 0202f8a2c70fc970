namespace Felthaven.Game.Ui.Pieces;

/// <summary>Darkens the whole screen below a pop-up and keeps touches from it.</summary>
public sealed class Dimmer : Widget
{
    public Dimmer()
    {
        Size = (Screen.UnitsWide, Screen.UnitsHigh);
        // The dimmer can't be seen until the next frame, and a second click may come before that.
        With = [new HitArea { WorksUnseen = true }];
    }

    /// <summary>The alpha at which the dimmer is as dark as it gets.</summary>
    public float DarkestAt { get; set; } = 1f;

    protected override void Paint(Canvas canvas) => canvas.Box(Area, Palette.Dimmer.Faded(Colour.Alpha / DarkestAt));
}

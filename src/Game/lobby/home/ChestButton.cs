namespace Felthaven.Game.Lobby.Home;

/// <summary>
/// A chest beside the dock. The lines below its picture show how much time or how many wins the player still needs for it.
/// </summary>
sealed class ChestButton : Pressable
{
    readonly SceneObject face;
    readonly Badge ready = new() { Beneath = Palette.Ink1, At = new(32f, 42f) };

    /// <param name="side">Length of the picture's longer side.</param>
    /// <param name="below">Two lines of text or other parts, placed about 15 and 36 below the middle.</param>
    public ChestButton(string picture, int side, params SceneObject[] below)
    {
        Size = (128, 114);
        Sprite chest = new(picture) { At = new(0f, 24f) };
        chest.FitInto(side);
        Children = [face = new SceneObject("Face") { Children = [chest, .. below, ready] }];
    }

    /// <summary>Whether the chest can also be pressed before it can be taken.</summary>
    public bool AlwaysUsable { get; init; }

    /// <summary>Whether the chest can be taken.</summary>
    public bool Ready
    {
        set
        {
            bool usable = value || AlwaysUsable;
            if (Usable != usable) Usable = usable;
            ready.Text = value ? "1" : "";
        }
    }

    protected override void OnLayout() => face.Position = new Vector3(Area.Centre.X, Area.Centre.Y - 2f * Sunk, 0f);

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Panel, Area, Colour);
}

namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// What all rows share that can be pressed. The chosen one, or the player's own, is chalk among ink and ink among chalk, and its letters
/// stay readable.
/// </summary>
/// <param name="isOnChalk">It lies on a pop-up.</param>
public abstract class ListRow(bool isOnChalk = false) : Pressable
{
    protected PlaneStyle PlainPlane { get; init; } = isOnChalk ? Planes.RowOnChalk : Planes.Row;

    protected PlaneStyle ChosenPlane { get; init; } = isOnChalk ? Planes.ChosenTabOnChalk : Planes.Chalk;

    /// <summary>What one reads first.</summary>
    protected Label[] Strong { get; init; } = [];

    /// <summary>What explains it.</summary>
    protected Label[] Quiet { get; init; } = [];

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            foreach (Label label in Strong) label.Colour = IsChalk ? Palette.Ink0 : Palette.Chalk;
            foreach (Label label in Quiet) label.Colour = IsChalk ? Palette.QuietOnChalk : Palette.QuietOnInk;
        }
    }

    /// <summary>What stands on it has to be dark.</summary>
    protected bool IsChalk => IsChosen != isOnChalk;

    protected override void Paint(Canvas canvas) =>
        canvas.Plane(IsChosen ? ChosenPlane : PlainPlane, Area, Colour.MixedWith(Colour.Black with { A = Colour.A }, Sunk * (IsChalk ? 0.12f : 0.3f)));
}

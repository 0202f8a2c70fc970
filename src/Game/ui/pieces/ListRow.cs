namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// A row that can be pressed. The chosen row, or the player's own, is light among dark rows or dark among light ones, and the colour of its
/// text follows.
/// </summary>
/// <param name="isOnChalk">Whether the row lies on a pop-up.</param>
public abstract class ListRow(bool isOnChalk = false) : Pressable
{
    protected PlaneStyle PlainPlane { get; init; } = isOnChalk ? Planes.RowOnChalk : Planes.Row;

    protected PlaneStyle ChosenPlane { get; init; } = isOnChalk ? Planes.ChosenTabOnChalk : Planes.Chalk;

    /// <summary>Labels for what matters most.</summary>
    protected Label[] Strong { get; init; } = [];

    /// <summary>Labels for details, in a quieter colour.</summary>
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

    /// <summary>Whether the row is light at the moment, so that its text has to be dark.</summary>
    protected bool IsChalk => IsChosen != isOnChalk;

    protected override void Paint(Canvas canvas) =>
        canvas.Plane(
            IsChosen ? ChosenPlane : PlainPlane,
            Area,
            Colour.MixedWith(Colour.Black with { A = Colour.A }, Sunk * (IsChalk ? 0.12f : 0.3f)));
}

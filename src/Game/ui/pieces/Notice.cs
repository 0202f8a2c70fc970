namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// A light plane with a message of a line or two, as large as its text needs. <c>PopupManager.Instant.AddToastMsg</c> shows one, and a
/// <see cref="Popups.FloatingToast"/> lets one float away.
/// </summary>
public sealed class Notice : Widget
{
    const int Widest = 640, Sides = 28, Above = 14, Gap = 14, Least = 56;

    readonly Label detail;
    readonly Widget? picture;

    /// <param name="detail">A second line, in smaller letters.</param>
    /// <param name="picture">Stands before the text, for example a player's portrait.</param>
    public Notice(string text = "", string detail = "", Widget? picture = null)
    {
        this.picture = picture;
        Children =
        [
            Text = new Label(text, TextStyles.Number.OnChalk() with { EvenDigits = false }),
            this.detail = new Label(detail, TextStyles.Detail.OnChalk()) { On = detail.Length > 0 },
        ];
        if (picture != null) Children = [picture];
    }

    public Label Text { get; }

    protected override void OnLayout()
    {
        Text.LineWidth = 0f;
        if (Text.Writing.Width > Widest) Text.LineWidth = Widest;
        int before = picture == null ? 0 : picture.Width + Gap;
        int wide = before + Math.Max(Text.Width, detail.On ? detail.Width : 0);
        int high = Text.Height + (detail.On ? detail.Height + 2 : 0);
        Size = (wide + 2 * Sides, Math.Max(Math.Max(Least, high + 2 * Above), picture == null ? 0 : picture.Height + 24));
        float middle = Look.Depth.L / 2f;
        float left = before - wide / 2f;
        Text.At = new Vector2(left + Text.Width / 2f, middle + (high - Text.Height) / 2f);
        detail.At = new Vector2(left + detail.Width / 2f, middle - (high - detail.Height) / 2f);
        picture?.At = new Vector2((picture.Width - wide) / 2f, middle);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Notice, Area, Colour);
}

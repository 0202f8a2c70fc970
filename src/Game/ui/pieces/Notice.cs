namespace Felthaven.Game.Ui.Pieces;

/// <summary>Chalk with one or two lines that comes by itself and goes again.</summary>
public sealed class Notice : Widget
{
    const float Side = 24f;
    const float PictureRoom = 88f;

    readonly Label detail;
    readonly Portrait portrait;

    public Notice(string title, string detail = "", int width = 336)
    {
        Size = (width, detail.Length > 0 ? 84 : 56);
        Children =
        [
            Title = new Label(title, Letters.Number.OnChalk()) { Pivot = Pivot.Left },
            this.detail = new Label(detail, Letters.Detail.OnChalk()) { Pivot = Pivot.Left },
            portrait = new Portrait("", 48) { Sights = false, On = false },
        ];
    }

    public Label Title { get; }

    /// <summary>Who it is about.</summary>
    public (string Face, League League) Player
    {
        set
        {
            (portrait.Face, portrait.League) = value;
            portrait.On = true;
        }
    }

    protected override void OnLayout()
    {
        Rect area = Area;
        float left = area.Left + (portrait.On ? PictureRoom : Side), middle = area.Centre.Y + 3f;
        bool two = detail.Text.Length > 0;
        Title.At = new Vector2(left, middle + (two ? 11f : 0f));
        detail.At = new Vector2(left, middle - 13f);
        portrait.At = new Vector2(area.Left + 46f, middle);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Notice, Area, Colour);
}

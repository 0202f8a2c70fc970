namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// The large card of a game: its cloth, a large picture cut off by the edge, and the title (a text or its key) at the lower left.
/// <code>new ModeCard("8-Ball", Palette.EightBall, "card_8ball", 448, 444) { Clicked = view.PlayPool }</code>
/// </summary>
public sealed class ModeCard : Pressable
{
    const float Sinks = Look.Depth.L - 1f;
    const float TitleLine = 38f;

    readonly ButtonLook look;
    readonly PlaneStyle front;
    readonly string picture;
    Vector2 pictureSize;
    readonly bool leads;
    Widget? other;

    public ModeCard(string title, Colour cloth, string picture, int width, int height)
    {
        Name = title;
        Size = (width, height);
        this.picture = picture;
        pictureSize = Stage.Sprites.SizeOf(picture);
        leads = width > 300;
        bool small = height < 300;
        look = new ButtonLook(Planes.ModeCard(cloth));
        front = Planes.ModeCardFront(cloth, small ? 110f : 170f);
        Children =
        [
            Title = new Label("", leads ? TextStyles.LeadCard : small ? TextStyles.SmallCard : TextStyles.Card)
            {
                Key = title,
                Pivot = Pivot.Left,
                Sizing = TextSizing.Shrink,
                Size = (width - 48, leads ? 64 : 40),
            },
            Detail = new Label("", TextStyles.Label with { Weight = Weight.Medium }) { Pivot = Pivot.Left },
            Price = new Label("", TextStyles.Value) { Pivot = Pivot.Left },
            coin = new Sprite("gold_single", 18, 18) { On = false },
        ];
    }

    readonly Sprite coin;

    /// <summary>Only needed where the card isn't as wide as the one that the picture was drawn for.</summary>
    public float PictureWidth
    {
        init => pictureSize *= value / pictureSize.X;
    }

    public Label Title { get; }

    /// <summary>The name of a second game behind the card, or a button for it. The title rises to make room.</summary>
    public Widget? Other
    {
        init
        {
            other = value;
            if (other != null) Children = [other];
        }
    }

    /// <summary>A line below the title.</summary>
    public Label Detail { get; }

    /// <summary>Stands after the detail, with a coin.</summary>
    public Label Price { get; }

    protected override void OnLayout()
    {
        Rect area = Area;
        float left = area.Left + (leads ? 28f : 24f), foot = area.Bottom - Sunk * Sinks;
        Title.At = new Vector2(left, foot + (leads ? 84f : Title.FontSize > 30f ? 76f : 64f));
        if (other != null)
        {
            Title.At += new Vector2(0f, TitleLine);
            float away = (TitleLine + other.Height) / 2f + (other is Label ? 0f : Space.Near);
            other.At = Title.At - new Vector2(0f, away);
        }

        Detail.At = new Vector2(left, foot + (leads || Title.FontSize > 30f ? 39f : 34f));
        coin.On = Price.Text.Length > 0;
        coin.At = new Vector2(left + Detail.Width + 17f, Detail.At.Y);
        Price.At = new Vector2(coin.At.X + 15f, Detail.At.Y);
    }

    protected override void Paint(Canvas canvas)
    {
        look.Paint(canvas, Area, Sunk, true, Colour);
        Rect face = Rect.Between(Area.Left, Area.Bottom + Look.Depth.L, Area.Right, Area.Top).Moved(0f, -Sunk * Sinks);
        canvas.PushClip(face);
        canvas.Sprite(picture, new Rect(face.Right - pictureSize.X, face.Top - pictureSize.Y, pictureSize.X, pictureSize.Y), Colour);
        canvas.PopClip();
        canvas.Plane(front, face, Colour);
    }
}

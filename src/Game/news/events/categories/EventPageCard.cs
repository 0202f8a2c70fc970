namespace Felthaven.Game.News.Events.Categories;

/// <summary>A card for an event's page: its picture, or words until that has come.</summary>
sealed class EventPageCard : Pressable
{
    public const int Wide = 404, High = 192;

    readonly Textures holder;
    readonly Picture picture = new() { Name = "Banner", Size = (Wide, High) };

    public EventPageCard(EventPage page)
    {
        // Pages with links have no small picture, so the card shows their large one.
        holder = page.linkURL == "" ? page.BannerTexture : page.Texture;
        Size = (Wide, High);
        Children =
        [
            new Label(Texts.Get(page.Message != "" ? page.Message : page.Title), TextStyles.Item)
            {
                LineWidth = Wide - 48f,
                Align = Align.Centre,
            },
            picture,
        ];
        Refresh();
    }

    /// <summary>The picture may come at any time.</summary>
    protected override void OnFrame() => Refresh();

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Panel, Area, Colour);

    void Refresh()
    {
        picture.On = holder.Texture != UIDefine.WhiteTexture;
        if (!picture.On || picture.Texture == holder.Texture) return;
        picture.Texture = holder.Texture;
        picture.Source = PicturePage.Middle(picture.Texture!);
    }
}

namespace Felthaven.Game.Shop.Currencies;

/// <summary>Tells where one finds money that nobody sells.</summary>
sealed class MoneySources : Component
{
    /// <param name="title">Key of the text.</param>
    /// <param name="cloth">Under each source.</param>
    /// <param name="money">Its sprite.</param>
    /// <param name="close">The player has read it.</param>
    /// <param name="sources">Three sprites, and keys of what they tell.</param>
    public MoneySources(string title, Colour cloth, string money, Action close, params (string Picture, string Text)[] sources) => Children =
    [
        new PopUpPlane(880, 448) { With = [new HitArea()] },
        new Label("", Letters.Title.OnChalk()) { Key = title, Pivot = Pivot.Left, At = new(-400f, 168f), Sizing = TextSizing.Shrink, Size = (700, 44) },
        new IconButton("icon_close") { Name = "Close", At = new(436f, 220f), Clicked = close },
        .. sources.Select((source, place) => new SceneObject(source.Text)
        {
            Position = new(272f * (place - 1), -40f, 0f),
            Children =
            [
                new ClothPlane(cloth, 256, 300),
                new Sprite(source.Picture, 112, 112) { At = new(0f, 68f) },
                new Sprite(money, 56, 56) { At = new(52f, 24f) },
                new Label("", Letters.Item) { Key = source.Text, Pivot = Pivot.Top, LineWidth = 216, At = new(0f, -20f) },
            ],
        }),
    ];
}

namespace Felthaven.Game.Shop.Currencies;

/// <summary>Shows how to earn a kind of money that isn't on sale.</summary>
sealed class MoneySources : Component
{
    /// <param name="title">Key of the title.</param>
    /// <param name="cloth">Colour of the cards, one for each source.</param>
    /// <param name="money">Sprite of the money.</param>
    /// <param name="close">Called when the player presses the close button.</param>
    /// <param name="sources">Three sprites with the keys of their texts.</param>
    public MoneySources(string title, Colour cloth, string money, Action close, params (string Picture, string Text)[] sources) =>
        Children =
        [
            new PopUpPlane(880, 448) { With = [new HitArea()] },
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = title,
                Pivot = Pivot.Left,
                At = new(-400f, 168f),
                Sizing = TextSizing.Shrink,
                Size = (700, 44),
            },
            new IconButton("icon_close") { Name = "Close", At = new(436f, 220f), Clicked = close },
            .. sources.Select((source, place) => new SceneObject(source.Text)
            {
                Position = new(272f * (place - 1), -40f, 0f),
                Children =
                [
                    new ClothPlane(cloth, 256, 300),
                    new Sprite(source.Picture, 112, 112) { At = new(0f, 68f) },
                    new Sprite(money, 56, 56) { At = new(52f, 24f) },
                    new Label("", TextStyles.Item) { Key = source.Text, Pivot = Pivot.Top, LineWidth = 216, At = new(0f, -20f) },
                ],
            }),
        ];
}

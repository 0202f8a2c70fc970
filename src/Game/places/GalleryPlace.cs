using Felthaven.Game.Ui.Look;

namespace Felthaven.Game.Places;

static class GalleryPlace
{
    [Place("gallery", "every widget and shared piece in every state")]
    public static SceneObject Build()
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("Gallery");
        Label counter = new("0", 40, Weight.Bold) { Name = "Counter", At = new(0, 100) };
        int count = 0;
        root.Children =
        [
            new Panel
            {
                Name = "Panel",
                Children =
                [
                    counter,
                    new Slab(Planes.Primary, 160, 52)
                    {
                        Name = "Play",
                        With = [new HitArea(), new Button { Clicked = () => counter.Text = $"{++count}" }],
                        Children = [new Label("Play", 19, Weight.Bold) { Colour = Palette.OneText, Depth = 1, At = new(0, 2) }],
                    },
                ],
            },
        ];
        return new SceneObject { Children = [root] };
    }
}

/*
 * Lays out a reward frame, a question with two buttons and two notices together with a dimmer, all
 * as fixed samples. Build keeps no state, and GalleryBook wraps its result in a page with a title
 * bar. The buttons of the question get no Clicked here, so they show only their look.
 */
namespace Felthaven.Game.Places.Gallery;

static class PopUpsPage
{
    /// <summary>
    /// Positions inside the pop-up count from its own top left. Its two buttons fill the width
    /// between the margins: 32 + 172 + 16 + 172 + 32 = 424.
    /// </summary>
    public static SceneObject Build() => new("Pop-ups")
    {
        Children =
        [
            new Dimmer(),
            new Anchor(Pivot.TopLeft)
            {
                Children =
                [
                    new RewardFrame("coin_large", "Level 25 reached", "+5 000", "OK") { At = new(408, -360) },
                    new PopUpPlane(424, 248)
                    {
                        TopLeft = (672, 236),
                        Children =
                        [
                            new Label("Leave the club?", TextStyles.Question.OnChalk()) { Pivot = Pivot.Left, At = new(32, -48) },
                            new Label("Your place in the club battle\ngoes to the next player.", TextStyles.Body.OnChalk())
                            {
                                TopLeft = (32, 74),
                            },
                            new MenuButton("Stay", ButtonKind.OnChalk) { TopLeft = (32, 160), Width = 172 },
                            new MenuButton("Leave", ButtonKind.Danger) { TopLeft = (220, 160), Width = 172 },
                        ],
                    },
                    new Notice(
                        "Otto K. is online",
                        "Waiting in 9-Ball",
                        new Portrait(DrawnFaces.Of(2), 48) { League = League.Platinum, Sights = false })
                    {
                        At = new(1080, -74),
                    },
                    new Notice("Your turn") { At = new(747, -548) },
                ],
            },
        ],
    };
}

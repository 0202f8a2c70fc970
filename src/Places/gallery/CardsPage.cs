/*
 * Lays out sample cards with fixed texts, and below them portraits and rails from Turns, to judge
 * their looks without a lobby or a server. Everything hangs on one anchor in the top left corner,
 * so places count from there.
 */
namespace Felthaven.Game.Places.Gallery;

/// <summary>Large cards as the lobby has them.</summary>
static class CardsPage
{
    public static SceneObject Build()
    {
        // The cards keep gaps of 16: this one ends at 32 + 448 = 480 and the next begins at 496.
        // The two small cards fill the same height as a large one, 214 + 16 + 214 = 444, so a
        // change of size means moving the neighbours.
        ModeCard pool = new("8-Ball", Palette.EightBall, "card_8ball", 448, 444) { TopLeft = (32, 100) };
        ModeCard nine = new("9-Ball", Palette.NineBall, "card_9ball", 240, 444) { TopLeft = (496, 100) };
        ModeCard carom = new("3-Cushion", Palette.ThreeCushion, "card_3cushion", 240, 444)
        {
            TopLeft = (752, 100),
            Other = new Label("4-Ball", TextStyles.Card) { Pivot = Pivot.Left },
        };
        ModeCard missions = new("Missions", Palette.Missions, "card_missions", 240, 214) { TopLeft = (1008, 100) };
        ModeCard club = new("Club battle", Palette.ClubBattle, "card_club", 240, 214) { TopLeft = (1008, 330) };
        pool.Detail.Text = nine.Detail.Text = carom.Detail.Text = "From";
        (pool.Price.Text, nine.Price.Text, carom.Price.Text) = ("100", "250", "250");
        missions.Detail.Text = "4 of 6 done";
        club.Detail.Text = "Ends in 2d 4h";
        return new SceneObject("Cards")
        {
            Children =
            [
                new Anchor(Pivot.TopLeft)
                {
                    // The button is placed against the anchor, not the 8-ball card, over whose
                    // lower right part it lies. It won't follow if the card moves.
                    Children =
                    [
                        pool, nine, carom, missions, club,
                        new MenuButton("Play", ButtonKind.Primary, ButtonSize.Large) { TopLeft = (300, 452), Width = 152 },
                        .. Turns(),
                    ],
                },
            ],
        };
    }

    static IEnumerable<SceneObject> Turns()
    {
        yield return PiecesPage.Caption("Whose turn it is, and how long still", 32, 584);
        // Five portraits, 110 apart, go through the leagues 1 to 5 while the time left falls from
        // 1 to 0.78, 0.56, 0.34 and 0.12.
        for (int i = 0; i < 5; i++)
        {
            // At counts upwards, so -648 lies below the anchor, while TopLeft on the neighbouring
            // pieces counts downwards with positive numbers.
            yield return new Portrait(DrawnFaces.Of(i))
            {
                League = (League)(i + 1),
                Sights = false,
                TimeLeft = 1f - 0.22f * i,
                At = new(80 + 110 * i, -648),
            };
        }

        yield return PiecesPage.Caption("Bars with other balls on their rail", 640, 584);
        yield return new ProgressRail(280, 0.3f) { TopLeft = (640, 642) };
        yield return new SliderRail(280, 0.5f) { TopLeft = (960, 644) };
    }
}

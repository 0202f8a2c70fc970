/*
 * Shows moving interface parts side by side on one page, each with a caption. `Build` first makes
 * the parts that are needed twice, once in the tree and once by a button or another part, and
 * keeps them in locals. The tree then places them, and the click handlers capture the same
 * objects. The film and the looping sprite have no control and are made in place.
 */
namespace Felthaven.Game.Places.Gallery;

/// <summary>Typed text, a sprite that changes like a film, pictures that turn by themselves or by a drag, and a bar of levels.</summary>
static class TurningPage
{
    const string Sentence = "Drag on the cloth to aim, pull the white ball and let go.";

    public static SceneObject Build()
    {
        // Made apart from the label, because both buttons below need this same component.
        UILabelSplitShow typing = new();
        Label typed = new("", TextStyles.Question) { Pivot = Pivot.TopLeft, At = new(32, -130), LineWidth = 420, With = [typing] };
        // The label starts with empty text, so its first sentence comes from this call; the button
        // "Type" makes the same call again.
        typing.SetText(Sentence);
        Sprite ball = new("UI_BALL_08", 160, 160) { At = new(760, -480) };
        // The rail takes the drag, but what turns is `ball`, which must therefore exist first.
        Slab rail = new(Planes.Rail, 420, 60) { At = new(760, -600), With = [new HitArea(), new RotationTouchHorizion { Turned = ball }] };
        SlideBarVP levels = new(400, 16) { At = new(232, -420) };
        // The second number, 90, is also the target that the button "Take it" animates to.
        levels.InstantChange(40, 90);
        return new SceneObject("Turning")
        {
            Children =
            [
                new Anchor(Pivot.TopLeft)
                {
                    Children =
                    [
                        PiecesPage.Caption("Typed", 32, 96), typed,
                        new MenuButton("Type", size: ButtonSize.Small) { TopLeft = (32, 260), Clicked = () => typing.SetText(Sentence) },
                        new MenuButton("All at once", size: ButtonSize.Small) { TopLeft = (152, 260), Clicked = typing.AllShow },
                        PiecesPage.Caption("A film of fifteen balls", 550, 96),
                        new Sprite("UI_BALL_01", 120, 120)
                        {
                            At = new(640, -200),
                            With =
                            [
                                new FXSpriteAnim
                                {
                                    // Fifteen pictures of 0.25 s make a round of 3.75 s.
                                    FrameTime = 0.25f,
                                    Loops = true,
                                    Pictures = [.. Enumerable.Range(1, 15).Select(static ball => $"UI_BALL_{ball:00}")],
                                },
                            ],
                        },
                        PiecesPage.Caption("Turns, and is darker on a part of its way", 850, 96),
                        new Sprite("place_practice", 140, 140) { At = new(960, -210), With = [new RotationSpriteLoop()] },
                        PiecesPage.Caption("What is there, and what would be", 32, 360), levels,
                        new MenuButton("Take it", size: ButtonSize.Small) { TopLeft = (32, 460), Clicked = () => levels.AnimForward(90) },
                        new MenuButton("Three levels", size: ButtonSize.Small)
                        {
                            TopLeft = (152, 460),
                            Clicked = () => levels.LevelUpAnimForward(3, 40),
                        },
                        PiecesPage.Caption("Turned by dragging along the rail", 550, 360),
                        ball, rail,
                    ],
                },
            ],
        };
    }
}

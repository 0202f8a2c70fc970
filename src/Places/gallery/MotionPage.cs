/*
 * Shows tweens alone, tweens joined in a looping clip, and an emitter that keeps its place between
 * two panels. Build makes the component first, so that Found and Sparks can store the player, the
 * label and the emitter in it for the buttons and the clip to use later. The clip reports through
 * Write, which changes the label below the portraits. The fader has a panel of depth 9, above the
 * depths 1 and 2 of the card and its cover, so the black lies over them too.
 */
namespace Felthaven.Game.Places.Gallery;

/// <summary>Curves, a clip that calls operations, counted numbers, and sparks between two cards.</summary>
sealed class MotionPage : Component
{
    /// <summary>
    /// The tweens of the clip end at 0.9 seconds and its last call comes at 1.4, so each round
    /// rests for a second before the next.
    /// </summary>
    const float Length = 2.4f;

    readonly BlackFader fader = new();

    ClipPlayer? player;
    Label? written;
    Emitter? sparks;

    public static SceneObject Build()
    {
        MotionPage page = new() { Name = "Motion" };
        page.Children =
        [
            new Anchor(Pivot.TopLeft)
            {
                Children =
                [
                    .. Curves(), .. page.Found(), .. page.Sparks(), .. Numbers(),
                    new MenuButton("To black and back") { TopLeft = (1024, 620), Width = 224, Clicked = page.Fade },
                ],
            },
            new Panel { Name = "Fader", Depth = 9, Children = [page.fader] },
        ];
        return page;
    }

    static IEnumerable<SceneObject> Curves()
    {
        yield return PiecesPage.Caption("Curves", 32, 96);
        foreach (Curve curve in Enum.GetValues<Curve>())
        {
            // Row and ball both come from the number of the curve: number 2 stands at -130 - 68 =
            // -198 with UI_BALL_03.
            float y = -130f - 34f * (int)curve;
            yield return new Label(curve.ToString(), TextStyles.Detail) { Pivot = Pivot.Left, At = new(32, y) };
            yield return new Slab(Planes.Rail, 280, 8) { Pivot = Pivot.Left, At = new(144, y) };
            yield return new Sprite($"UI_BALL_{(int)curve + 1:00}", 26, 26)
            {
                With =
                [
                    new PositionTween
                    {
                        // The rail runs from 144 to 424; half the ball, 13, is kept off both ends,
                        // which gives 157 and 411.
                        From = new(157, y, 0),
                        To = new(411, y, 0),
                        Duration = 1.2f,
                        Curve = curve,
                        Style = TweenStyle.PingPong,
                    },
                ],
            };
        }
    }

    SceneObject[] Found()
    {
        Portrait left = new(DrawnFaces.Of(1), 96) { League = League.Gold }, right = new(DrawnFaces.Of(2), 96) { League = League.Platinum };
        Label prize = new("2 000", TextStyles.Title) { At = new(880, -220) };
        // The portraits mirror each other around 880, where the prize stands, and are in place at
        // 0.4 seconds. The prize begins at 0.5, is opaque at 0.6 and has its full size at 0.9.
        Clip found = new("FoundMatch", Length)
        {
            Loops = true,
            Moves =
            [
                left.Object.Add(
                    new PositionTween { From = new(560, -210, 0), To = new(760, -210, 0), Duration = 0.4f, Curve = Curve.EaseOut }),
                right.Object.Add(
                    new PositionTween { From = new(1200, -210, 0), To = new(1000, -210, 0), Duration = 0.4f, Curve = Curve.EaseOut }),
                prize.Object.Add(new ScaleTween { From = new(0.2f), To = new(1), Delay = 0.5f, Duration = 0.4f, Curve = Curve.BounceIn }),
                prize.Object.Add(new AlphaTween { From = 0, To = 1, Delay = 0.5f, Duration = 0.1f }),
            ],
            Calls = [new(0f, Arrive), new(0.5f, MoveInPrizeMoney), new(1.4f, "SHOW_FX_LINE")],
        };
        return
        [
            PiecesPage.Caption("A clip that calls operations on its way", 512, 96),
            left, right, prize,
            written = new Label("", TextStyles.Caption) { At = new(880, -310) },
            new SceneObject("Player")
            {
                Components = [player = new ClipPlayer { Clips = [found], PlaysAtStart = "FoundMatch", WhenTold = Write }],
            },
            new MenuButton("Pause", size: ButtonSize.Small) { TopLeft = (1096, 300), Clicked = Pause },
        ];
    }

    void Arrive() => Write("found");

    void MoveInPrizeMoney() => Write("MoveInPrizeMoney");

    /// <summary>
    /// Needs written, which Found sets while it builds its list, before the clip can play.
    /// </summary>
    void Write(string text) => written!.Text = text;

    void Pause()
    {
        if (player!.IsPlaying) player.Pause();
        else player.Resume();
    }

    SceneObject[] Sparks()
    {
        ChalkPlane card = new(150, 190)
        {
            At = new(140, -520),
            Children =
            [
                new Sprite("coin_large", 80, 80) { At = new(0, 16) },
                new Label("Card", TextStyles.Label.OnChalk()) { At = new(0, -64) },
            ],
        };
        ClothPlane cover = new(Palette.NineBall, 150, 120) { At = new(262, -560), Children = [new Label("Cover", TextStyles.Label)] };
        sparks = new Emitter("sight")
        {
            Burst = 30,
            Rate = 24,
            Duration = 1.2f,
            Loops = true,
            Speed = new(60, 190),
            Size = new(8, 16),
            EndSize = 0.2f,
            Life = new(0.6f, 1.2f),
            Drag = 1.5f,
            Spin = new(-180, 180),
            Colour = Palette.One,
            At = new(140, -504),
        };
        // Ties the emitter to the card rather than to a fixed depth, as Swap moves the card's
        // panel between 1 and 2.
        sparks.StandOn(card.Object);
        return
        [
            PiecesPage.Caption("Sparks above their card, below what covers it", 32, 396),
            new Panel { Name = "Below", Depth = 1, Children = [card] },
            sparks,
            new Panel { Name = "Cover", Depth = 2, Children = [cover] },
            new MenuButton("Swap", size: ButtonSize.Small) { TopLeft = (32, 636), Clicked = Swap },
        ];
    }

    /// <summary>
    /// The way back is given as the callback of the way to black, so the two follow each other
    /// instead of running together.
    /// </summary>
    void Fade() => fader.ToBlack(0.5f, () => fader.FromBlack(0.5f));

    /// <summary>
    /// Both depths are read before either is written, so 1 and 2 change places and a second press
    /// puts them back.
    /// </summary>
    void Swap()
    {
        // The anchor has to stay the first child in Build, and the names Below and Cover have to
        // match those in Sparks; otherwise the lookup finds no panel and throws.
        SceneObject top = Object.Children[0];
        (Panel below, Panel cover) = (top.Child("Below")!.Get<Panel>()!, top.Child("Cover")!.Get<Panel>()!);
        (below.Depth, cover.Depth) = (cover.Depth, below.Depth);
    }

    static IEnumerable<SceneObject> Numbers()
    {
        yield return PiecesPage.Caption("Counted, filled, widened, coloured, faded, turned", 512, 396);
        Sprite coin = new("coin_large", 72, 72) { Fill = new Fill(FillKind.Clockwise, 1) };
        // The left pivot here, and on the slab that widens, holds the left edge while the width
        // changes.
        yield return Moving(new Label("0", TextStyles.Reward) { Pivot = Pivot.Left }, 512, 452, new NumberTween { To = 128_400 });
        yield return Moving(coin, 820, 452, new FillTween { To = 1 });
        yield return Moving(new Slab(Planes.RailFill, 10, 12) { Pivot = Pivot.Left }, 512, 520, new WidthTween { From = 12, To = 260 });
        yield return Moving(new Slab(Planes.White, 60, 60), 920, 452, new ColourTween { From = Palette.NineBall, To = Palette.One });
        yield return Moving(new Sprite("cube", 72, 72), 1010, 452, new AlphaTween { From = 0, To = 1 });
        yield return Moving(new Sprite("UI_BALL_08", 64, 64), 1100, 452, new RotationTween { To = new(0, 0, 180) });
    }

    /// <summary>
    /// Gives the tweens of Numbers one shared pace and overwrites duration, style and curve if the
    /// caller set them. Here y is a distance down from the top, so 452 becomes -452.
    /// </summary>
    static SceneObject Moving(Widget widget, float x, float y, Tween tween)
    {
        (tween.Duration, tween.Style, tween.Curve) = (1.6f, TweenStyle.PingPong, Curve.EaseInOut);
        widget.At = new(x, -y);
        widget.With = [tween];
        return widget;
    }
}

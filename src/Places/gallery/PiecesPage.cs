/*
 * Lays out one sample of each shared piece, in groups that each have their own iterator or list
 * with fixed coordinates. Build spreads these groups into one anchor and adds a title bar of its
 * own with money labels, which is why GalleryBook passes in the two operations for turning pages
 * instead of wrapping this page as it does the others. The class holds no changing state. TopLeft
 * takes y as a distance down, while At takes it negative, so neighbouring lines may write the same
 * height with opposite signs.
 */
namespace Felthaven.Game.Places.Gallery;

/// <summary>The shared pieces that docs/look.md describes, side by side.</summary>
static class PiecesPage
{
    static readonly string[] heads = ["Primary", "Pressed", "Secondary", "Danger", "Disabled"];

    public static SceneObject Build(Action back, Action next) => new("Pieces")
    {
        Children =
        [
            new TitleBar("Clubs")
            {
                Back = back,
                Close = next,
                Money =
                [
                    new MoneyLabel(ServerMoneyType.Gold, 128_400) { More = Nothing },
                    new MoneyLabel(ServerMoneyType.Diamond, 640) { More = Nothing },
                    new MoneyLabel(ServerMoneyType.Crystal, 35) { More = Nothing },
                ],
            },
            new Anchor(Pivot.TopLeft)
            {
                Children = [.. Buttons(), .. Balls(), .. Players(), .. Controls(), .. Bars(), .. Cards(), .. Rows()],
            },
        ],
    };

    /// <summary>
    /// Given to More of the money labels, so that a press there has something to call and changes
    /// nothing.
    /// </summary>
    static void Nothing()
    {
    }

    /// <summary>
    /// Takes y as a distance down and negates it for At: 104 becomes -104. The Lists, Motion and
    /// Small pages call this too, so a change here moves their captions as well.
    /// </summary>
    public static Label Caption(string text, float x, float y, Pivot pivot = Pivot.Left) =>
        new(text, TextStyles.Caption) { Pivot = pivot, At = new(x, -y) };

    static IEnumerable<SceneObject> Buttons()
    {
        // Columns begin at 32 and lie 126 apart; half the button width of 114 added to 32 gives
        // 89, the middle of the first. The heads have to keep the order of the buttons below.
        for (int i = 0; i < heads.Length; i++) yield return Caption(heads[i], 89 + 126 * i, 104, Pivot.Centre);
        // One top for each ButtonSize, looked up by its number; a further size needs a further
        // entry, or the index below throws.
        float[] tops = [118, 194, 258];
        foreach (ButtonSize size in Enum.GetValues<ButtonSize>())
        {
            float y = tops[(int)size];
            yield return new MenuButton("Play", ButtonKind.Primary, size) { TopLeft = (32, y), Width = 114 };
            yield return new MenuButton("Play", ButtonKind.Primary, size) { TopLeft = (158, y), Width = 114, Held = true };
            yield return new MenuButton("Later", ButtonKind.Secondary, size) { TopLeft = (284, y), Width = 114 };
            yield return new MenuButton("Leave", ButtonKind.Danger, size) { TopLeft = (410, y), Width = 114 };
            yield return new MenuButton("Play", ButtonKind.Primary, size) { TopLeft = (536, y), Width = 114, Usable = false };
        }
    }

    static IEnumerable<SceneObject> Balls()
    {
        for (int i = 0; i < 16; i++)
        {
            // The remainder puts ball 0 last: i = 0 gives UI_BALL_01 and i = 15 gives UI_BALL_00.
            // Eight stand in a line, so i = 9 lands at x 764, y 144.
            yield return new Sprite($"UI_BALL_{(i + 1) % 16:00}", 40, 40) { TopLeft = (690 + 74 * (i % 8), 96 + 48 * (i / 8)) };
        }
    }

    static IEnumerable<SceneObject> Players()
    {
        foreach (League league in Enum.GetValues<League>())
        {
            int i = (int)league;
            // The number of the league is also its place: number 2 stands at 724 + 162 = 886.
            float x = 724 + 81f * i;
            Label name = new(league.ToString(), TextStyles.Caption) { At = new(x, -288) };
            yield return new Portrait(DrawnFaces.Of(i)) { League = league, At = new(x, -238) };
            yield return name;
            yield return new Sprite(league.Emblem()) { At = new(x, -310) };
        }
    }

    static IEnumerable<SceneObject> Controls() =>
    [
        Caption("Tabs", 32, 338),
        new Tabs("Friends", "Requests", "Club") { TopLeft = (32, 354) },
        Caption("Input", 32, 430),
        new InputField("Nickname") { TopLeft = (32, 446) },
        new InputField("Nickname") { Name = "Name", TopLeft = (226, 446), Value = "Mika", With = [new FocusAtStart()] },
        Caption("Toggle", 32, 522),
        new Switch(true) { TopLeft = (32, 544) },
        new Switch { TopLeft = (114, 544) },
        Caption("Slider", 226, 522),
        new SliderRail(178, 0.66f) { TopLeft = (226, 558) },
        Caption("Badges", 32, 614),
        new Badge("3") { At = new(46, -656) },
        new Badge("12") { At = new(88, -656) },
        new Badge("New") { At = new(142, -656) },
        Badge.Level(24).Placed(194, 656),
        Caption("Tooltip", 226, 614),
        new Tooltip("Pull to charge") { TopLeft = (226, 630), Width = 178 },
    ];

    /// <summary>
    /// Places a widget that comes from a method such as Badge.Level, where no object initialiser
    /// can follow; y is a distance down, as in Caption.
    /// </summary>
    static SceneObject Placed(this Widget widget, float x, float y)
    {
        widget.At = new(x, -y);
        return widget;
    }

    static IEnumerable<SceneObject> Bars() =>
    [
        Caption("Progress", 444, 338),
        new Label("4 of 6", TextStyles.Caption with { Weight = Weight.Bold, Colour = Palette.Chalk })
        {
            // With a right pivot the text ends where the rail below ends: 444 + 340 = 784.
            Pivot = Pivot.Right,
            At = new(784, -338),
        },
        new ProgressRail(340, 0.66f) { TopLeft = (444, 374) },
        Caption("Stat bars", 444, 430),
        Stats(),
        Caption("Price and reward", 444, 614),
        new MenuButton("24 000") { Icon = "gold_single", TopLeft = (444, 630), Width = 162 },
        new MenuButton("Collect", ButtonKind.Primary) { TopLeft = (622, 630), Width = 162 },
    ];

    static CueStatBars Stats()
    {
        CueStatBars stats = new(340, 31, isSmall: true) { At = new(614, -508) };
        // Set is a call and not a property, so the bars are made here instead of inside the list
        // in Bars.
        stats.Set([368, 336, 232, 160], [0, 0, 0, 0]);
        return stats;
    }

    static IEnumerable<SceneObject> Cards() =>
    [
        Caption("Cards and frames", 824, 338),
        new InkPlane(94, 132) { TopLeft = (824, 354), Children = [Middle("place_club", 48), Foot("Ink", TextStyles.Label)] },
        new ChalkPlane(94, 132) { TopLeft = (934, 354), Children = [Middle("UI_BALL_02", 48), Foot("Chalk", TextStyles.Label.OnChalk())] },
        new ClothPlane(Palette.FourBall, 94, 132)
        {
            TopLeft = (1044, 354),
            Children = [Middle("ball_yellow", 48), Foot("Cloth", TextStyles.Label)],
        },
        new ChalkPlane(94, 132)
        {
            TopLeft = (1154, 354),
            Children =
            [
                new TableBed(Palette.EightBall, 72, 104, rail: 11) { TopLeft = (11, 11) },
                new Sprite("UI_BALL_08", 40, 40) { At = new(47, -50) },
                new Label("Table", TextStyles.Label) { At = new(47, -98) },
            ],
        },
    ];

    /// <summary>
    /// 47 is half of 94, the width of the planes in Cards; another width needs another x here and
    /// in Foot.
    /// </summary>
    static Sprite Middle(string sprite, int side) => new(sprite, side, side) { At = new(47, -52) };

    static Label Foot(string text, TextStyle style) => new(text, style) { At = new(47, -108) };

    static IEnumerable<SceneObject> Rows()
    {
        // The tops lie 74 apart, the same step that the long list in ListsPage uses for its rows.
        PlainRow first = new() { TopLeft = (824, 538) }, second = new() { TopLeft = (824, 612), IsChosen = true };
        first.Show(1, DrawnFaces.Of(3), "Zola", League.Master, 8_240);
        second.Show(2, DrawnFaces.Of(1), "Mika", League.Gold, 7_910);
        return [Caption("List rows", 824, 520), first, second];
    }

    /// <summary>Puts the cursor into its field, so that the page shows one in use.</summary>
    sealed class FocusAtStart : Component
    {
        protected override void OnStart()
        {
            // The component has to sit on an object with a TextInput, as the second Nickname field
            // in Controls does; elsewhere input is null and the next line throws.
            TextInput input = Object.Get<TextInput>()!;
            input.Focused = true;
            input.MoveToEnd();
        }
    }
}

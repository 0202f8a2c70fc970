/*
 * Shows labels in the shared styles, with marks, effects and two ways of sizing, and opens a web
 * page over them. Scale, Marks and Boxes each yield one block of fixed samples and move a running
 * x or y as they go. Build spreads them into the anchor and adds the web page beside it, outside
 * the anchor. Only that page changes later, when the button calls OpenRules.
 */
namespace Felthaven.Game.Places.Gallery;

/// <summary>Text in all its styles: sizes, marks, outlines, shrinking, other scripts, and a web page.</summary>
sealed class TextPage : Component
{
    readonly WebPage page = new() { Name = "Rules" };

    public static SceneObject Build()
    {
        TextPage text = new() { Name = "Text" };
        Label banner = new("A banner fits its text", TextStyles.Label.OnChalk()) { At = new(1110, -160) };
        text.Children =
        [
            new Anchor(Pivot.TopLeft)
            {
                Children =
                [
                    .. Scale(), .. Marks(), .. Boxes(),
                    new Slab(Planes.Tooltip, 0, 0) { With = [new FitTo(banner, 20, 14)] }, banner,
                    new MenuButton("Rules of the house") { TopLeft = (1024, 620), Width = 224, Clicked = text.OpenRules },
                ],
            },
            text.page,
        ];
        return text;
    }

    void OpenRules()
    {
        // One button does both, so a press on an open page only closes it.
        if (page.On)
        {
            page.Hide();
            return;
        }

        // Worked out at each opening, so the current PixelsPerUnit counts; at 1.5 pixels to a
        // unit, 340 becomes 510 and 90 becomes 135.
        page.SetInsets(Pixels(340), Pixels(90), Pixels(340), Pixels(120));
        page.Load("English_Policy.html");
        page.Show();

        static int Pixels(float units) => (int)(units * Screen.PixelsPerUnit);
    }

    static IEnumerable<SceneObject> Scale()
    {
        (string, TextStyle)[] styles =
        [
            ("+5 000", TextStyles.Reward), ("8-Ball", TextStyles.LeadCard), ("Clubs", TextStyles.Title),
            ("Leave the club?", TextStyles.Question), ("2:14:36", TextStyles.Countdown),
            ("Corner Maple", TextStyles.Item), ("128 400", TextStyles.Money), ("Mika", TextStyles.Name),
            ("Waiting in 9-Ball", TextStyles.Detail), ("Free gift in", TextStyles.Caption),
        ];
        // The top of the next line. The labels are placed by their vertical middle, hence the half
        // size below: a first style of size 40 would have its middle at -140 and leave the next
        // top at 176.
        float y = 120;
        foreach ((string text, TextStyle style) in styles)
        {
            yield return new Label(text, style) { Pivot = Pivot.Left, At = new(32, -y - style.Size / 2f) };
            y += style.Size + 16f;
        }
    }

    static IEnumerable<SceneObject> Marks()
    {
        // Besides plain marks there are a colour inside a colour, where [-] goes back by one, and
        // brackets around ordinary words, such as [King].
        string[] texts =
        [
            "[b]Bold[/b], [i]slanted[/i], [u]underlined[/u], [s]480[/s] 336",
            "[FFC42E]One[-] and [37C98B]good [CB2C27]and red[-] and good[-] and back",
            "H[sub]2[/sub]O, 3[sup]rd[/sup] place, [url=x]a link that only reads[/url]",
            "Players may be called [King] or [x] or [[b]",
            "Ação, São Paulo, corazón, ¿mañana?, Łódź",
            "당구 한 게임 하실래요?  한글 ABC 123",
            "111 111  777 777  even digits don't tremble",
        ];
        float y = 130;
        foreach (string text in texts)
        {
            // Even digits are on only for a text that begins with 1, here the last; another sample
            // changed to begin so would get them too.
            Label label = new(text, TextStyles.Name) { Pivot = Pivot.Left, At = new(400, -y) };
            (label.Writing.Markup, label.Writing.EvenDigits) = (true, text.StartsWith('1'));
            yield return label;
            y += 36f;
        }

        // The height is fixed: the seven texts end at 346, and a ninth would come to 418 and run
        // into this line.
        Label outlined = new("Outline", new TextStyle(44, Weight.Bold, Palette.Chalk)) { Pivot = Pivot.Left, At = new(400, -430) };
        (outlined.Writing.Outline, outlined.Writing.OutlineColour) = (3f, Palette.ClubBattle);
        yield return outlined;
        Label shadowed = new("Shadow", new TextStyle(44, Weight.Bold, Palette.Chalk)) { Pivot = Pivot.Left, At = new(600, -430) };
        shadowed.Writing.Shadow = new TextShadow(0, -3, 4, Colour.Black);
        yield return shadowed;
        Label gradient = new("Gradient", new TextStyle(44, Weight.Bold, 0xFFE79A)) { Pivot = Pivot.Left, At = new(800, -430) };
        gradient.Writing.LowerColour = 0xF0AE24;
        yield return gradient;
    }

    static IEnumerable<SceneObject> Boxes()
    {
        // The same sentence stands in all four boxes, so the differences come from sizing and
        // height alone.
        const string Sentence = "A good shot along the long rail";
        (TextSizing Sizing, int Height)[] boxes =
            [(TextSizing.Shrink, 24), (TextSizing.Fixed, 24), (TextSizing.Shrink, 66), (TextSizing.Fixed, 66)];
        float x = 400;
        foreach ((TextSizing sizing, int height) in boxes)
        {
            // The slab leaves 8 units around the text: 190 + 16 = 206 wide. The next box begins
            // 216 further on, which leaves a gap of 10.
            yield return new Slab(Planes.Input, 206, height + 16) { TopLeft = (x - 8, 500) };
            yield return new Label(Sentence, TextStyles.Detail) { Sizing = sizing, Size = (190, height), TopLeft = (x, 508) };
            yield return new Label($"{sizing}, {height} high", TextStyles.Caption) { Pivot = Pivot.Left, At = new(x, -484) };
            x += 216f;
        }
    }
}

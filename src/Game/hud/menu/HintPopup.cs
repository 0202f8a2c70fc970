/*
 * Turns the shot names of the current mission wave into pictures and shows them in a popup with
 * the stage's title and text. The constructor builds both layouts once, one large picture or two
 * small ones, and starts hidden. Each Show then chooses between them, so it has to set everything
 * that may differ from the last call. Hide only switches the popup off, from the dimmer or the
 * close button.
 */
using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Hud.Menu;

/// <summary>Shows the kinds of shot that solve the current wave of a mission stage.</summary>
public sealed partial class HintPopup : Component
{
    const int Wide = 620, High = 470, PictureWide = 360, PictureHigh = 200;
    const float Small = 0.75f;

    /// <summary>The picture for each kind of shot that a mission stage can name.</summary>
    static readonly Dictionary<string, string> patternHints = new(StringComparer.Ordinal)
    {
        ["direct"] = "pool_book_img1",
        ["1cushion"] = "pool_book_img2",
        ["2cushion"] = "pool_book_img3",
        ["kissshot"] = "pool_book_img4",
        ["drawshot"] = "pool_book_img5",
        ["followshot"] = "pool_book_img6",
        ["inlong"] = "pool_book_img7",
        ["outlong"] = "pool_book_img8",
        ["outshort"] = "pool_book_img9",
        ["cut"] = "pool_book_img10",
        ["ticky"] = "pool_book_img11",
        ["railbank"] = "pool_book_img12",
        ["reverse"] = "pool_book_img13",
        ["double"] = "pool_book_img14",
        ["grand"] = "pool_book_img15",
        ["plate"] = "pool_book_img16",
        ["3bank"] = "pool_book_img17",
        ["kissshot3cushion"] = "pool_book_img18",
        ["cutlong"] = "pool_book_img19",
    };

    /// <summary>Shots that have a second picture with two red balls, for 4-ball.</summary>
    static readonly HashSet<string> withReds = ["direct", "1cushion", "drawshot", "followshot"];

    readonly Sprite big = new("", PictureWide, PictureHigh) { Name = "CaromHintBig" };
    /// <summary>
    /// Each is 270 by 150. Centred at x = -142 and 142, they leave 14 units between them and reach
    /// 277, within the slab's half width of 310.
    /// </summary>
    readonly Sprite[] small =
    [
        new("", (int)(PictureWide * Small), (int)(PictureHigh * Small)) { Name = "CaromHintSmall1" },
        new("", (int)(PictureWide * Small), (int)(PictureHigh * Small)) { Name = "CaromHintSmall2" },
    ];

    readonly Label title = new("", TextStyles.Question.OnChalk()) { Name = "HintTitle", At = new(0f, High / 2f - 48f) };
    readonly Label text = new("", TextStyles.Item.OnChalk())
    {
        Name = "HintText",
        Sizing = TextSizing.Shrink,
        Size = (Wide - 80, 84),
        LineWidth = Wide - 80,
    };

    public HintPopup()
    {
        Name = "HintPopup";
        On = false;
        With = [new Panel { Depth = 600 }];
        Children =
        [
            new Dimmer { With = [new TouchListener { WhenClicked = Hide }] },
            new Slab(Planes.PopUp, Wide, High)
            {
                With = [new HitArea(), new ScaleTween { From = new Vector3(0.94f, 0.94f, 1f), Duration = 0.22f, Curve = Curve.EaseOut }],
                Children =
                [
                    title, big, small[0], small[1], text,
                    new IconButton("icon_close") { Name = "Close hint", At = new(Wide / 2f - 4f, High / 2f - 4f), Clicked = Hide },
                ],
            },
        ];
    }

    /// <summary>Empty for a kind of shot without a picture.</summary>
    public static string GetHintImage(string pattern) => patternHints.GetValueOrDefault(pattern, "");

    public void Hide() => On = false;

    /// <summary>
    /// In 4-ball "direct" becomes "pool_book_img1_reds", while "cut" stays "pool_book_img10". A
    /// name in withReds needs an entry in patternHints too, or a bare "_reds" would pass the test
    /// for empty names in Show.
    /// </summary>
    static string PictureFor(string pattern) =>
        GetHintImage(pattern) + (GlobalGameData.Instant.gameMode == GameMode.Mode4Ball && withReds.Contains(pattern) ? "_reds" : "");

    /// <summary>Shows the hint of the current stage. If the stage names no shot, the text stands alone.</summary>
    public void Show()
    {
        // Without a stage or a current wave the call changes nothing, so a popup that is already
        // open stays as it was.
        if (MatchHelper.isVideoReplay() || MatchHelper.isTutorialMode()
            || MissionStageMatch.Instant?.StageData is not { CurrentWave: { } wave } stage)
            return;
        // Names without a picture drop out before the limit of two applies: "direct,other,cut"
        // gives the pictures for direct and cut. Names must match exactly, since Split keeps
        // spaces.
        string[] pictures = [.. wave.GetHintName().Split(',').Select(PictureFor).Where(static picture => picture != "").Take(small.Length)];
        big.On = pictures.Length == 1;
        foreach (Sprite one in small) one.On = pictures.Length > 1;
        if (big.On) big.Picture = pictures[0];
        // More than one picture means exactly two here, so both indexes exist.
        for (int i = 0; i < small.Length && pictures.Length > 1; i++) small[i].Picture = pictures[i];
        big.At = new Vector2(0f, 34f);
        (small[0].At, small[1].At) = (new Vector2(-142f, 34f), new Vector2(142f, 34f));
        title.Text = stage.Title;
        text.Text = stage.Hint == "" ? stage.Desc : stage.Hint;
        text.At = new Vector2(0f, pictures.Length == 0 ? 0f : -142f);
        On = true;
        // The opening tween sits on the slab, a child, so the restart has to reach below this
        // object.
        Object.RestartTweensBelow();
    }
}

/*
 * Shows a recycled list of a thousand rows, an endless row of rooms, a grid of cards and a small
 * chat. Build makes the component first, because the list and the chat keep references and
 * handlers in it, while Rooms and Cards are static and need no state. ShowRow fills a row whenever
 * the list shows it; a click goes through Choose, which stores the rank and refreshes the list. A
 * written line goes through Speak to the text list.
 */
using System.Globalization;

namespace Felthaven.Game.Places.Gallery;

/// <summary>Everything that scrolls, and the fields for choosing and writing.</summary>
sealed class ListsPage : Component
{
    static readonly string[] names = ["Zola", "Mika", "Otto", "Ines", "Rosa", "Emil", "Tariq", "Lena", "Bruno", "Yuna"];
    static readonly string[] rooms = ["Riverside", "Harbour", "Old Town", "Station", "Rooftop", "Vineyard", "Lighthouse"];
    static readonly Colour[] cloths =
        [Palette.EightBall, Palette.NineBall, Palette.ThreeCushion, Palette.FourBall, Palette.Missions, Palette.ClubBattle, Palette.Common];

    RecycledList? list;
    TextList? chat;
    /// <summary>
    /// A rank, counted from 1, not an index; the second row is lit before any click.
    /// </summary>
    int chosen = 2;
    InputField? writing;

    public static SceneObject Build()
    {
        ListsPage page = new() { Name = "Lists" };
        page.Children = [new Anchor(Pivot.TopLeft) { Children = [.. page.LongList(), .. Rooms(), .. Cards(), .. page.Chat()] }];
        return page;
    }

    SceneObject[] LongList()
    {
        ScrollArea area = new(424, 576)
        {
            Name = "Thousand",
            At = new(244, -392),
            Children = [list = new RecycledList(74) { Rows = 1000, NewRow = Row, WhenShown = ShowRow }],
        };
        area.View.Margin = new(0, 12);
        area.Panel.Softness = new(0, 12);
        return [PiecesPage.Caption("A thousand rows on fifteen objects", 32, 88), area, new ScrollTrack(area, 568) { At = new(468, -392) }];
    }

    SceneObject Row() => new PlainRow { Clicked = Choose };

    void ShowRow(SceneObject item, int place, int index)
    {
        // Indexes run downwards from 0, so index 0 is rank 1 and index -999 is rank 1000.
        int rank = 1 - index;
        PlainRow row = item.Get<PlainRow>()!;
        row.Name = $"{rank}";
        // Set in both directions, since a reused row may still be lit for its former rank.
        row.IsChosen = rank == chosen;
        // 7 shares no factor with the ten names, so ten ranks in a row get ten different ones:
        // rank 1 takes names[7], Lena, and rank 2 names[4], Rosa. The league drops by one every
        // 200 ranks, from 5 to 0 at rank 1000, and the last number falls from 9988 to 4736.
        row.Show(rank, DrawnFaces.Of(rank), names[rank * 7 % names.Length], (League)Math.Max(0, 5 - rank / 200), 9_000_000 / (rank + 900));
    }

    /// <summary>Remembers the chosen rank in the page, because scrolling soon uses the row for another rank.</summary>
    void Choose()
    {
        // ShowRow wrote the rank into the name, so the name has to stay a plain number for this to
        // parse.
        chosen = int.Parse(Button.Current!.Name, CultureInfo.InvariantCulture);
        list!.Refresh();
    }

    static IEnumerable<SceneObject> Rooms()
    {
        ScrollArea area = new(736, 200) { Name = "Rooms", Sideways = true, At = new(880, -212) };
        area.Panel.Softness = new(60, 0);
        area.Children =
        [
            new SceneObject("Carousel")
            {
                // Both helpers take 250 as the width of a cell; the scaling fits the spacing only
                // while the two agree.
                Components =
                [
                    RecycledList.Carousel(250), new CentreOnChild(),
                    new ScaleOnCentre { Cell = 250, ScaleIncreaseBy = new(0.3f, 0.3f, 0) },
                ],
                Children = [.. rooms.Select(Room)],
            },
        ];
        return [PiecesPage.Caption("A row without ends; the middle one is chosen", 512, 88), area];
    }

    /// <summary>
    /// The place in rooms also indexes cloths, so each room needs a cloth of its own; place 0 gives
    /// UI_BALL_01.
    /// </summary>
    static SceneObject Room(string name, int place) => new ClothPlane(cloths[place], 210, 130)
    {
        Name = $"{place} {name}",
        With = [new HitArea(), new DragHelper()],
        Children =
        [
            new Label(name, TextStyles.Item) { At = new(0, -30) },
            new Sprite($"UI_BALL_{place + 1:00}", 48, 48) { At = new(0, 20) },
        ],
    }.Object;

    static IEnumerable<SceneObject> Cards()
    {
        // Three cells of 116 make 348 and fit the width of 356; fifteen cards fill five lines of
        // 144, 720 in all, so a height of 280 has to scroll.
        ScrollArea area = new(356, 280)
        {
            Name = "Cards",
            At = new(690, -504),
            Children = [new Grid(116, 144, perLine: 3) { Pivot = Pivot.Top, Children = [.. Enumerable.Range(1, 15).Select(Card)] }],
        };
        return [PiecesPage.Caption("Cells", 512, 344), area, new ScrollTrack(area, 272) { At = new(876, -504) }];
    }

    static SceneObject Card(int number) => new InkPlane(104, 132)
    {
        Name = $"Card {number}",
        With = [new HitArea(), new DragHelper()],
        Children =
        [
            new Sprite($"UI_BALL_{number:00}", 44, 44) { At = new(0, 14) },
            new Label($"{number}", TextStyles.Label) { At = new(0, -42) },
        ],
    };

    SceneObject[] Chat()
    {
        Label lines = new("", TextStyles.Detail) { Name = "Lines", Pivot = Pivot.BottomLeft, LineWidth = 304, At = new(924, -584) };
        lines.Writing.Markup = true;
        lines.With = [chat = new TextList { Label = lines, Room = 150 }];
        chat.Add("[b][FFC42E]Mika[-][/b] Good game!");
        chat.Add("[b][4DB8F2]Otto[-][/b] One more? Same cloth, double the stake.");
        return
        [
            PiecesPage.Caption("Choose and write", 908, 344),
            new InkPlane(340, 176) { TopLeft = (908, 420) },
            lines,
            writing = new InputField("Say something", 340) { TopLeft = (908, 608), Submitted = Speak, Limit = 60 },
            new DropDownField("English", "Português", "Español") { TopLeft = (908, 360) },
        ];
    }

    void Speak(string text)
    {
        if (text.Length == 0) return;
        chat!.Add($"[b][37C98B]You[-][/b] {text}");
        writing!.Value = "";
    }
}

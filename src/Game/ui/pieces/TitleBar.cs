/*
 * Lays out a menu's top row from both ends: back button and title from the left, close button and
 * money from the right. The handlers given to Back and Close also decide whether those buttons
 * show. OnLayout reads these states and the current widths, so the parts' positions follow from
 * them.
 */
namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// The bar at the top of a menu: a back button, the title (a text or its key), and money on the right. It places itself at the top of the
/// screen.
/// </summary>
public sealed class TitleBar : Widget
{
    const float MoneyGap = 12f;
    const float TitlePlace = 104f;

    readonly IconButton back;
    readonly IconButton close;
    MoneyLabel[] money = [];

    public TitleBar(string title = "")
    {
        Name = "TitleBar";
        Size = (Screen.UnitsWide, 72);
        At = new Vector2(0f, 314f);
        Children =
        [
            back = new IconButton("icon_back") { Name = "Back", On = false },
            Title = new Label("", TextStyles.Title) { Name = "Title", Key = title, Pivot = Pivot.Left },
            close = new IconButton("icon_close") { Name = "Close", On = false },
        ];
    }

    public Label Title { get; }

    /// <summary>
    /// A null handler hides the button, and OnLayout then moves the title left into its room.
    /// </summary>
    public Action? Back
    {
        set
        {
            back.Clicked = value;
            back.On = value != null;
        }
    }

    public Action? Close
    {
        set
        {
            close.Clicked = value;
            close.On = value != null;
        }
    }

    /// <summary>From left to right.</summary>
    public MoneyLabel[] Money
    {
        get => money;
        set
        {
            money = value;
            Children = [.. value];
        }
    }

    protected override void OnLayout()
    {
        Rect area = Area;
        float middle = area.Centre.Y;
        back.At = new Vector2(area.Left + Space.Edge + back.Width / 2f, middle);
        Title.At = new Vector2(area.Left + (back.On ? TitlePlace : Space.Edge), middle + 2f);
        // The right end of the room still free; what is placed below moves it left.
        float right = area.Right - Space.Edge;
        close.At = new Vector2(right - close.Width / 2f, middle);
        if (close.On) right -= close.Width + Space.Gap;
        // Runs backwards because the last label stands furthest right: from 600, labels 80 and 100
        // wide get their centres at 448 and 550.
        for (int i = money.Length - 1; i >= 0; i--)
        {
            if (!money[i].On) continue;
            money[i].At = new Vector2(right - money[i].Width / 2f, middle + 2f);
            right -= money[i].Width + MoneyGap;
        }
    }

    protected override void Paint(Canvas canvas) { }
}

namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// A list of any length on as many rows, or cards, as one sees. While its data are on their way it shows that it waits, and
/// before its end is reached it asks for more.
/// <code>
/// ranks = new RowList&lt;ListRow&gt;(424, 520, 74, static () => new ListRow()) { Fill = ShowRank, NeedsMore = AskForMore, Nothing = { Key = Say.NoMailRightNow } }
/// ranks.Wait();                        // asked for the first rows
/// ranks.Count = model.Ranks.Count;     // they have come, or others; fills all rows that one sees
/// </code>
/// </summary>
public sealed class RowList<TRow> : Component where TRow : Component
{
    /// <summary>Rows beyond either end that are filled before they come into view.</summary>
    const int Spare = 1;

    /// <summary>Units at either end in which rows fade away.</summary>
    const int Fade = 12;

    /// <summary>A lower list has no room for more than the sentence.</summary>
    const int RoomForGhost = 240;

    readonly RecycledList list;
    readonly ScrollArea area;
    readonly SceneObject waiting = LoadingSign.Build();
    readonly Label nothing;
    readonly Sprite ghost = new("ball_stroke", 76, 76) { Name = "Ghost ball" };
    readonly TRow[] rows;
    readonly ScrollTrack track;
    readonly float edge;
    bool asked;

    /// <param name="width">Of the part that one sees.</param>
    /// <param name="height">Of the part that one sees.</param>
    /// <param name="step">From one row to the next.</param>
    /// <param name="newRow">Makes a row.</param>
    /// <param name="sideways">Rows follow each other to the right instead of down.</param>
    /// <param name="isOnChalk">It stands on a pop-up.</param>
    public RowList(int width, int height, float step, Func<TRow> newRow, bool sideways = false, bool isOnChalk = false)
    {
        int length = sideways ? width : height;
        rows = [.. Enumerable.Range(0, (int)MathF.Ceiling(length / step) + 1 + 2 * Spare).Select(_ => newRow())];
        list = new RecycledList(step)
        {
            Horizontal = sideways,
            WhenShown = Show,
            TopLeniency = Spare,
            BotLeniency = Spare,
            Rows = 0,
            Children = [.. rows],
        };
        area = new ScrollArea(width, height) { Name = "Area", Sideways = sideways, Fade = Fade, Children = [list] };
        Children =
        [
            area,
            track = new ScrollTrack(area, length, isOnChalk) { Name = "Track" },
            nothing = new Label("", isOnChalk ? Letters.Body.OnChalk() : Letters.Body) { Name = "Nothing", On = false, Children = [ghost] },
            waiting,
        ];
        waiting.On = false;
        if (isOnChalk) ghost.Colour = Palette.QuietOnChalk;
        edge = (sideways ? height : width) / 2f;
        TrackAway = Space.Gap;
    }

    /// <summary>From the rows to the bar that shows how far one has scrolled.</summary>
    public float TrackAway
    {
        set => track.At = area.Sideways ? new Vector2(0f, -edge - value) : new Vector2(edge + value, 0f);
    }

    /// <summary>Writes an entry, counted from 0, on a row. The row has shown another one before.</summary>
    public Action<TRow, int>? Fill { get; set; }

    /// <summary>The last rows come near. It isn't asked again before <see cref="Count"/> is set.</summary>
    public Action? NeedsMore { get; set; }

    /// <summary>How the player pulls it.</summary>
    public ScrollView View => area.View;

    /// <summary>Stands in the place of a list without entries.</summary>
    public Label Nothing => nothing;

    /// <summary>Entries that there are by now. What one sees is filled anew: another entry may stand in its place.</summary>
    public int Count
    {
        get => list.Rows;
        set
        {
            asked = false;
            list.Rows = value;
            nothing.On = value == 0;
            ghost.On = nothing.Text.Length > 0 && area.Panel.Clip!.Value.Height >= RoomForGhost;
            ghost.At = new Vector2(0f, nothing.Height / 2f + 62f);
            // A list that has become shorter may end above what one sees.
            area.View.KeepInside();
            if (waiting.On)
            {
                waiting.On = false;
                area.Panel.Alpha = 1f;
                list.Enabled = true;
                ToStart();
            }

            Refresh();
        }
    }

    /// <summary>All entries are out of date, and new ones on their way.</summary>
    public void Wait()
    {
        waiting.On = true;
        nothing.On = false;
        area.Panel.Alpha = 0f;
        list.Enabled = false;
    }

    /// <summary>Fills the visible rows anew, because what they show has changed and their number hasn't.</summary>
    public void Refresh() => list.Refresh();

    public void ToStart() => area.View.ToStart();

    /// <summary>Where the middle of an entry is now, seen or not, from the middle of the list.</summary>
    public Vector2 PlaceOf(int entry)
    {
        float way = entry * list.ItemSize;
        Vector3 place = Object.FromScenePoint(list.Object.ToScenePoint(list.Horizontal ? new Vector3(way, 0f, 0f) : new Vector3(0f, -way, 0f)));
        return new(place.X, place.Y);
    }

    void Show(SceneObject item, int place, int index)
    {
        int entry = Math.Abs(index);
        if (entry >= Count) return;
        Fill?.Invoke(rows[place], entry);
        if (asked || NeedsMore == null || Count <= rows.Length || entry < Count - rows.Length / 2) return;
        asked = true;
        NeedsMore();
    }
}

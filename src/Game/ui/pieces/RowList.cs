namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// A list of any length that only makes as many rows, or cards, as can be seen. It shows a sign while its data load, and asks for more
/// before the player reaches its end.
/// <code>
/// ranks = new RowList&lt;ListRow&gt;(424, 520, 74, static () => new ListRow()) { Fill = ShowRank, NeedsMore = AskForMore, Nothing = { Key = Say.NoMailRightNow } }
/// ranks.Wait();                        // the first rows were requested
/// ranks.Count = model.Ranks.Count;     // they have arrived, or have changed; fills all visible rows
/// </code>
/// </summary>
public sealed class RowList<TRow> : Component where TRow : Component
{
    /// <summary>Rows beyond either end that are filled before they come into view.</summary>
    const int Spare = 1;

    /// <summary>Length over which rows fade out at either end.</summary>
    const int Fade = 12;

    /// <summary>An empty list that is lower than this shows only its text, without the ball above it.</summary>
    const int RoomForGhost = 240;

    readonly RecycledList list;
    readonly ScrollArea area;
    readonly SceneObject waiting = LoadingSign.Build();
    readonly Label nothing;
    readonly Sprite ghost = new("ball_stroke", 76, 76) { Name = "Ghost ball" };
    readonly TRow[] rows;
    readonly ScrollTrack track;
    readonly float edge;

    /// <summary>For each row, the entry that it shows, and that entry's key; null for none.</summary>
    readonly (int Entry, object? Key)[] shown;

    bool asked;

    /// <param name="width">Of the visible part.</param>
    /// <param name="height">Of the visible part.</param>
    /// <param name="step">Distance from one row to the next.</param>
    /// <param name="sideways">Whether rows follow each other to the right instead of down.</param>
    /// <param name="isOnChalk">Whether the list lies on a pop-up.</param>
    public RowList(int width, int height, float step, Func<TRow> newRow, bool sideways = false, bool isOnChalk = false)
    {
        int length = sideways ? width : height;
        rows = [.. Enumerable.Range(0, (int)MathF.Ceiling(length / step) + 1 + 2 * Spare).Select(_ => newRow())];
        shown = new (int, object?)[rows.Length];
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
            nothing = new Label("", isOnChalk ? TextStyles.Body.OnChalk() : TextStyles.Body)
            {
                Name = "Nothing",
                On = false,
                Children = [ghost],
            },
            waiting,
        ];
        waiting.On = false;
        if (isOnChalk) ghost.Colour = Palette.QuietOnChalk;
        edge = (sideways ? height : width) / 2f;
        TrackAway = Space.Gap;
    }

    /// <summary>Distance from the rows to the scroll bar.</summary>
    public float TrackAway
    {
        set => track.At = area.Sideways ? new Vector2(0f, -edge - value) : new Vector2(edge + value, 0f);
    }

    /// <summary>Shows an entry, counted from 0, on a row that may have shown another one before.</summary>
    public Action<TRow, int>? Fill { get; set; }

    /// <summary>
    /// Returns what tells an entry from others, such as a player's serial. When another entry takes a visible one's place, presses on
    /// the list are ignored for a moment, since they would hit the wrong one.
    /// </summary>
    public Func<int, object>? KeyOf { get; init; }

    /// <summary>Called when the end of the list comes near, but only once until <see cref="Count"/> is set again.</summary>
    public Action? NeedsMore { get; set; }

    public ScrollView View => area.View;

    /// <summary>Shown in place of an empty list.</summary>
    public Label Nothing => nothing;

    /// <summary>Number of entries. Setting it fills all visible rows again, because their entries may have changed.</summary>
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
            // A list that has become shorter may end above the visible part.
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

    /// <summary>
    /// Called before <see cref="Count"/> is set, if entries have come in above the visible ones: those stay where the player sees them.
    /// </summary>
    public void MakeRoomAbove(int newer)
    {
        // Each entry gets another row, so a press that has begun would hit the wrong one. Later presses hit what the player sees.
        Pointer.CancelClick(Object);
        Array.Clear(shown);
        area.View.MoveBy(new Vector2(0f, newer * list.ItemSize));
    }

    /// <summary>Hides the rows and shows a loading sign until <see cref="Count"/> is set.</summary>
    public void Wait()
    {
        waiting.On = true;
        nothing.On = false;
        Array.Clear(shown);
        area.Panel.Alpha = 0f;
        list.Enabled = false;
    }

    /// <summary>Fills the visible rows anew, because what they show has changed and their number hasn't.</summary>
    public void Refresh() => list.Refresh();

    public void ToStart() => area.View.ToStart();

    /// <summary>Where the centre of an entry is now, visible or not, measured from the centre of the list.</summary>
    public Vector2 PlaceOf(int entry)
    {
        float way = entry * list.ItemSize;
        Vector3 place = Object.FromScenePoint(
            list.Object.ToScenePoint(list.Horizontal ? new Vector3(way, 0f, 0f) : new Vector3(0f, -way, 0f)));
        return new(place.X, place.Y);
    }

    void Show(SceneObject item, int place, int index)
    {
        int entry = Math.Abs(index);
        if (entry >= Count) return;
        Fill?.Invoke(rows[place], entry);
        object? key = KeyOf?.Invoke(entry);
        if (shown[place] is (var last, { } old) && last == entry && !old.Equals(key)) Pointer.IgnorePresses(Object);
        shown[place] = (entry, key);
        if (asked || NeedsMore == null || Count <= rows.Length || entry < Count - rows.Length / 2) return;
        asked = true;
        NeedsMore();
    }
}

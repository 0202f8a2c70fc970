namespace Felthaven.Game.Rankings;

/// <summary>Players by rank. The player's own row stays at the lower edge while its place in the list is further down.</summary>
sealed class RankList : Component
{
    /// <summary>From one row to the next.</summary>
    public const int Step = 76;

    /// <summary>A player who isn't in the list gets a row at the lower edge only if the list has more players than this.</summary>
    const int Few = 5;

    const int BelowOwn = 16;

    readonly RowList<RankCard> list;
    readonly RankCard own;

    IReadOnlyList<Ranking> players = [];
    Ranking? mine;

    /// <summary>Where the player's own row stands in the list; -1 if it isn't there.</summary>
    int place = -1;

    bool isWaiting = true;

    /// <param name="rows">Rows that are visible at once.</param>
    /// <param name="width">Of a row.</param>
    /// <param name="isOnChalk">True in a pop-up.</param>
    public RankList(int rows, int width = 856, bool isOnChalk = false) => Children =
    [
        // The list ends a bit above the lower edge of the player's own row, so that no other row shows below that.
        list = new(width, rows * Step - BelowOwn, Step, () => new RankCard(width, isOnChalk), isOnChalk: isOnChalk)
        {
            At = new(0f, BelowOwn / 2f),
            TrackAway = Space.Near,
            Fill = ShowRow,
            KeyOf = entry => players[entry].userSerial,
        },
        new Panel
        {
            Depth = 1,
            Children = [own = new RankCard(width, isOnChalk) { Name = "Own row", At = new(0f, (1 - rows) * Step / 2f), On = false }],
        },
    ];

    public Label Nothing => list.Nothing;

    public Action? NeedsMore
    {
        set => list.NeedsMore = value;
    }

    /// <summary>Whether each row shows if its player would move up or down.</summary>
    public bool Moves { get; set; }

    public void Wait()
    {
        isWaiting = true;
        own.On = false;
        list.Wait();
    }

    /// <param name="ranking">The rows received so far, by rank.</param>
    /// <param name="player">The player's own row; null if it isn't known.</param>
    public void Show(IReadOnlyList<Ranking> ranking, Ranking? player)
    {
        // A copy stays on the screen while the ranking is asked for anew.
        (players, mine, isWaiting) = ([.. ranking], player, false);
        // The rank doesn't give the place: a player who climbs from one page to another between the two requests is missing in the list.
        place = ranking.ToList().FindIndex(static row => row.myRankData);
        list.Count = ranking.Count;
        if (player != null) own.Show(player, Moves);
        PlaceOwn();
    }

    public void ToStart() => list.ToStart();

    protected override void OnFrame() => PlaceOwn();

    void ShowRow(RankCard card, int entry) => card.Show(players[entry], Moves);

    void PlaceOwn() =>
        own.On = !isWaiting && mine != null && (place >= 0 ? list.PlaceOf(place).Y + list.At.Y < own.At.Y : players.Count > Few);
}

namespace Felthaven.Game.Shots.Sharing;

/// <summary>Shared shots: the best of the last round, or those of the current one.</summary>
sealed class SharedShotsPage : Component
{
    const int Columns = 2, ListHigh = 564;
    const float ColumnStep = ShotCard.Wide + Space.Gap, RowStep = ShotCard.High + Space.Gap;

    readonly ServerCall<Response> asking;
    readonly ServerCall<rs_play_share_shot> watching;
    readonly RoundPanel round = new() { At = new(0f, 143f) };
    readonly SharePointsPanel reward = new() { At = new(0f, 143f) };
    readonly GameButton[] games =
        [.. Enumerable.Range(0, 3).Select(static game => new GameButton(game) { At = new(0f, -14f - (88f * game)) })];
    readonly RowList<CardRow> rows;

    List<SharedShot> shots = [];

    /// <summary>How far the list was scrolled when the player left to watch a shot.</summary>
    Vector2 leftAt;

    public SharedShotsPage()
    {
        asking = new(this) { Fits = static answer => answer is rs_best_shot_list or rs_share_shot_list, IfLost = Renew };
        watching = new(this) { Covers = true };
        rows = new((int)(Columns * ColumnStep) - (int)Space.Gap, ListHigh, RowStep, NewRow)
        {
            At = new(156f, -78f),
            TrackAway = Space.Near,
            Fill = ShowRow,
            KeyOf = row => string.Join(',', shots.Skip(row * Columns).Take(Columns).Select(static shot => shot.Serial)),
        };
        rows.Nothing.Key = Say.NoShotsHereYet;
        rows.View.Scrolled += ReferenceManager.HideShotThumbInfo;
        for (int i = 0; i < games.Length; i++)
        {
            int game = i;
            games[i].Clicked = () => Choose(game);
        }

        Children =
        [
            new Slab(CardPlane.SidePanel, 296, 524)
            {
                At = new(-460f, -66f),
                Children = [round, reward, new Slab(Planes.Rail, 248, 2) { At = new(0f, 43f) }, .. games],
            },
            rows,
        ];
    }

    static GlobalGameData Chosen => GlobalGameData.Instant;

    static SharedShots Model => SharedShots.Instant;

    /// <summary>Shows the chosen list as soon as it has come.</summary>
    public void Open(bool bestShots)
    {
        (round.On, reward.On) = (!bestShots, bestShots);
        for (int i = 0; i < games.Length; i++) games[i].IsChosen = i == Chosen.videoGameMode;
        rows.Wait();
        ShowPoints();
        Renew();
    }

    /// <summary>Asks for the same list anew.</summary>
    public void Renew()
    {
        if (reward.On) Model.RequestBestShots(Chosen.videoGameMode, asking);
        else Model.RequestList(Chosen.videoShareMenuTapMode, Chosen.videoGameMode, 0, Chosen.videoShareListOneMaxCount, asking);
    }

    /// <summary>Called when the player leaves to watch a shot: the next list is the same one, and is shown at the same place.</summary>
    public void KeepPlace() => leftAt = rows.View.Progress;

    /// <summary>Asks for the second page of the list.</summary>
    public void AskForRest() => Model.RequestRest(asking);

    public void ShowPoints() => reward.Set();

    public void Show(rs_best_shot_list list) => Show(SharedShot.Read(list));

    /// <summary>Shows all rows at once, so that none moves just when the player wants to press it.</summary>
    public void Show(rs_share_shot_list list)
    {
        round.Likes = list.maxRecommandedCount;
        Show(SharedShot.Read(list));
    }

    void Show(List<SharedShot> now)
    {
        shots = now;
        rows.Count = (shots.Count + Columns - 1) / Columns;
        if (leftAt != default) rows.View.Progress = leftAt;
        leftAt = default;
    }

    void Choose(int game)
    {
        if (game == Chosen.videoGameMode) return;
        Chosen.videoGameMode = (byte)game;
        ReferenceManager.HideShotThumbInfo();
        Open(bestShots: reward.On);
    }

    void Watch(SharedShot shot)
    {
        Model.Watched = shot;
        watching.On_rq_play_share_shot(shot.Serial);
    }

    CardRow NewRow() => new([.. Enumerable.Range(0, Columns).Select(column => new SharedShotCard
    {
        At = new((column - ((Columns - 1) / 2f)) * ColumnStep, 0f),
        Watched = Watch,
    })]);

    void ShowRow(CardRow row, int place)
    {
        for (int column = 0; column < Columns; column++)
        {
            int shot = (place * Columns) + column;
            row.Cards[column].On = shot < shots.Count;
            if (shot < shots.Count) row.Cards[column].Show(shots[shot], SharedGames.DisciplineOf(Chosen.videoGameMode));
        }
    }

    sealed class CardRow : Component
    {
        public CardRow(SharedShotCard[] cards) => Children = [.. Cards = cards];

        public SharedShotCard[] Cards { get; }
    }
}

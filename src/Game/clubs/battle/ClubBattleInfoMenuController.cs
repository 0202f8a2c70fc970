namespace Felthaven.Game.Clubs.Battle;

/// <summary>The weekly battle: all rooms with the clubs that hold them, and how the clubs stand in the chosen one.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/ClubBattleInfoMenu")]
sealed partial class ClubBattleInfoMenuController : ComponentMenuController
{
    const float StepRight = 272f, StepDown = 156f;

    /// <summary>Enough for the game with the most rooms.</summary>
    const int Cards = 16;

    /// <summary>Room for the frame of the chosen card, and the width of the soft edges at which the list ends.</summary>
    const int Around = 24, Fade = 12;

    readonly ServerCall<rs_stage_guildlist> asking;
    readonly Tabs games = new([.. RoomPages.All.Select(static page => page.Title)]) { TopLeft = (32, 96), LeastWidth = 528 };
    readonly BattleRoomCard[] cards = [.. Enumerable.Range(0, Cards).Select(static _ => new BattleRoomCard())];
    readonly Grid grid = new(StepRight, StepDown, perLine: 2);
    readonly ScrollArea rooms;
    readonly BattleRoomPanel panel = new() { At = new(276f, -32f) };

    BattleRoomCard? chosen;

    public ClubBattleInfoMenuController()
    {
        Title = Say.ClubBattle;
        asking = new(this) { Ended = ShowRanking };
        games.Chosen = ShowGame;
        foreach (BattleRoomCard card in cards) card.Clicked = () => Choose(card);
        rooms = new ScrollArea(528 + 2 * Fade, 588)
        {
            At = new(-344f, -78f),
            View = { Margin = new(0f, Around) },
            Panel = { Softness = new(0f, Fade) },
            Children = [new SceneObject("Rooms") { Position = new(-StepRight / 2f, 0f, 0f), Components = [grid], Children = [.. cards] }],
        };
        Window = [rooms, panel];
        Row = [new Anchor(Pivot.TopLeft) { Children = [games] }];
        With = [new ClubWatch()];
    }

    static ClubRoomBattleModel Model => ClubRoomBattleModel.Instant;

    protected override void InitData()
    {
        if (games.Index == 0) ShowGame(0);
        else games.Index = 0;
    }

    [Hears(nameof(ReferenceManager.OpenClubBattleInfoMenu))]
    void Open()
    {
        if (IsActive) ShowRoomsAgain();
        else ShowView();
    }

    /// <summary>The chosen room stays.</summary>
    void ShowRoomsAgain()
    {
        foreach (BattleRoomCard card in cards)
            if (card.On) card.Show(card.Room, Model.HolderOf(card.Room));
        if (chosen == null) return;
        Model.ChooseRoom(chosen.Room, asking);
        panel.ShowSeason();
    }

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (IsActive) Model.RefreshRooms();
    }

    [Hears]
    void OnRanking(rs_stage_guildlist message)
    {
        if (IsActive && message.stageIndex == Model.RankedRoom) ShowRanking();
    }

    /// <summary>Ignores a ranking that was requested for the pop-up of a room.</summary>
    void ShowRanking()
    {
        if (Model.menuState == RoomBattleMenuState.REWARDMENU) panel.ShowRanking();
    }

    void ShowGame(int game)
    {
        // Nobody can win anything in a closed room.
        List<BS_GAMETABLE> shown = RoomPages.All[game].Rooms.FindAll(static room => !room.game_ServiceType);
        for (int i = 0; i < cards.Length; i++)
        {
            cards[i].On = i < shown.Count;
            if (cards[i].On) cards[i].Show(shown[i], Model.HolderOf(shown[i]));
        }

        grid.LayOutNow();
        rooms.View.ToStart();
        chosen = null;
        panel.On = shown.Count > 0;
        if (panel.On) Choose(cards[0]);
    }

    void Choose(BattleRoomCard card)
    {
        if (card == chosen) return;
        chosen?.Chosen = false;
        chosen = card;
        card.Chosen = true;
        Model.ChooseRoom(card.Room, asking);
        panel.Show(card.Room);
    }
}

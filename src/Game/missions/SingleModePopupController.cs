namespace Felthaven.Game.Missions;

/// <summary>Practice: a table of one's own, for one of three games.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/SingleModePopup")]
sealed partial class SingleModePopupController : PopupController
{
    public SingleModePopupController() => Window =
    [
        new PopUpPlane(800, 420),
        new Label("", Letters.Question.OnChalk()) { Key = "10100007", At = new(0f, 160f) },
        new IconButton("icon_close") { Name = "Close", At = new(350f, 160f), Clicked = HideView },
        Card("1000002", Palette.EightBall, "card_8ball", 0, 1301),
        Card("1000004", Palette.NineBall, "card_9ball", 1, 4301),
        Card("1000003", Palette.ThreeCushion, "card_3cushion", 2, 2301),
    ];

    [Hears(nameof(ReferenceManager.OpenSingleModeMenu))] void Open() => ShowView();

    static ModeCard Card(string name, Colour cloth, string picture, int place, int room) =>
        new(name, cloth, picture, 232, 264) { Name = picture, At = new(248f * (place - 1), -30f), Clicked = () => Play(room) };

    static void Play(int room)
    {
        RoomUtils.SetGameInfo(room);
        GlobalGameData.Instant.videoReplay = false;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
    }
}

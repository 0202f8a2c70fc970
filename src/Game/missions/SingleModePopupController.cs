/*
 * Shows three game cards side by side and starts a solo game from them. Each card, and the
 * four-ball button inside the three-cushion one, hands its own room number to Play, which stores
 * it and changes to the game scene.
 */
namespace Felthaven.Game.Missions;

/// <summary>Lets the player choose a game to practise alone.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/SingleModePopup")]
sealed partial class SingleModePopupController : PopupController
{
    public SingleModePopupController() => Window =
    [
        new PopUpPlane(800, 584),
        new Label("", TextStyles.Title.OnChalk()) { Key = Say.Practice, At = new(0f, 238f) },
        new IconButton("icon_close") { Name = "Close", At = new(396f, 288f), Clicked = HideView },
        Card(Say.EightBall, Palette.EightBall, "card_8ball", 322, 0, 1301),
        Card(Say.NineBall, Palette.NineBall, "card_9ball", 232, 1, 4301),
        Card(Say.ThreeCushion, Palette.ThreeCushion, "card_3cushion", 232, 2, 2301, new MenuButton(Say.FourBall)
        {
            Icon = "ball_yellow",
            Width = 184,
            Pivot = Pivot.Left,
            Clicked = static () => Play(2302),
        }),
    ];

    [Hears(nameof(ReferenceManager.OpenSingleModeMenu))] void Open() => ShowView();

    /// <summary>
    /// Place counts from 0, and the middle card sits at the centre: places 0, 1 and 2 give x =
    /// -248, 0 and 248.
    /// </summary>
    static ModeCard Card(string name, Colour cloth, string picture, int pictureWidth, int place, int room, MenuButton? other = null) =>
        new(name, cloth, picture, 232, 430)
        {
            Name = picture,
            PictureWidth = pictureWidth,
            At = new(248f * (place - 1), -35f),
            Other = other,
            Clicked = () => Play(room),
        };

    internal static void Play(int room)
    {
        // The room and the replay flag are global state, so both are set before the scene changes.
        RoomUtils.SetGameInfo(room);
        GlobalGameData.Instant.videoReplay = false;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
    }
}

namespace Felthaven.Game.Missions;

/// <summary>Suggests the missions to players who have lost their first carom matches, so that they can learn the game alone.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/SendToSingleMissionPopup")]
sealed partial class SendToSingleMissionPopupController : PopupController
{
    readonly MenuButton go = new("", ButtonKind.Primary, ButtonSize.Large)
    {
        Name = "SendToSingleMissionButton",
        Width = 240,
        At = new(0f, -112f),
    };
    bool leaving;

    public SendToSingleMissionPopupController()
    {
        go.Clicked = Go;
        Window =
        [
            new PopUpPlane(560, 376),
            new Sprite("UI_BALL_00", 72, 72) { At = new(-64f, 108f) },
            new Sprite("ball_red", 72, 72) { At = new(0f, 108f) },
            new Sprite("ball_yellow", 72, 72) { At = new(64f, 108f) },
            new Label("", TextStyles.Question.OnChalk()) { Key = Say.CaromHasItsSecretsTheMissions, At = new(0f, 6f), LineWidth = 460 },
            go,
            new IconButton("icon_close") { Name = "Close", At = new(230f, 138f), Clicked = HideView },
        ];
    }

    /// <summary>Whether the player has played one to three matches of 3-cushion and won none.</summary>
    public static bool SendToSingleMissionPopupQueued
    {
        get
        {
            const int Carom = (int)GameMode.Mode3Cushion;
            ProfileAccount player = NetData.Instant.AccountProfile.account;
            return player.playCnt.ElementAtOrDefault(Carom) is 1 or 2 or 3 && player.winCnt.ElementAtOrDefault(Carom) == 0;
        }
    }

    protected override void InitData()
    {
        leaving = false;
        go.Text = Texts.Get(Say.Missions);
    }

    [Hears(nameof(ReferenceManager.OpenSendToSingleMissionPopup))] void Open() => ShowView();

    /// <summary>The missions fill the screen, so all else closes first.</summary>
    void Go()
    {
        if (!IsActive) return;
        HideView();
        leaving = true;
        BackButtonManager.Instant.CloseAllActive1v1();
    }

    [Hears(nameof(ReferenceManager.MenusAllClosed))]
    void OpenSingleMission()
    {
        if (!leaving) return;
        leaving = false;
        ReferenceManager.ShowSingleMissionMenu();
        BackButtonManager.Instant.EnterFriendMatch1v1 = false;
    }
}

namespace Felthaven.Game.Lobby.Home;

/// <summary>Asks whether to leave the game. The owner of the game can show another one of his there.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ExitPopup")]
sealed partial class ExitPopupController : ScalePopupController
{
    readonly PopUpPlane plane = new(520, 260);
    readonly Picture promotion = new() { Name = "Promotion", Size = (440, 220), At = new(0f, 260f), On = false };

    public ExitPopupController()
    {
        promotion.With = [new HitArea(), new TouchListener { WhenClicked = static () => Stage.Links.Open(PAM.Instant.PromotionStoreLink) }];
        Window =
        [
            plane,
            new Label("", Letters.Question.OnChalk()) { Key = "22000221", At = new(0f, 56f), LineWidth = 440 },
            new MenuButton("22000222", ButtonKind.Danger) { Name = "Leave the game", At = new(-116f, -56f), Width = 208, Clicked = Leave },
            new MenuButton("22000223", ButtonKind.OnChalk) { Name = "Stay", At = new(116f, -56f), Width = 208, Clicked = HideView },
            promotion,
        ];
    }

    protected override void InitData()
    {
        PAM settings = PAM.Instant;
        promotion.On = settings.isEnablePromotion && settings.PromotionStoreLink != "" && settings.PromotionImageURL != "";
        if (promotion.On) NetData.Instant.DownloadPicture(settings.PromotionImageURL, promotion);
    }

    [Hears(nameof(ReferenceManager.OpenExitPopup))] void Open() => ShowView();

    void Leave()
    {
        HideView();
        Stage.Quit();
    }
}

namespace Felthaven.Game.Lobby.Home;

/// <summary>Asks whether to leave the game. The owner of the game can show another one of his there.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ExitPopup")]
sealed partial class ExitPopupController : ScalePopupController
{
    readonly BoxPlane box = new();
    readonly Picture promotion = new() { Name = "Promotion", Size = (440, 220), At = new(0f, 260f), On = false };

    public ExitPopupController()
    {
        promotion.With = [new HitArea(), new TouchListener { WhenClicked = static () => Stage.Links.Open(PromotedPage) }];
        box.Buttons.Children =
        [
            new MenuButton(Say.StayInMatch, ButtonKind.OnChalk) { Name = "Stay", Clicked = HideView },
            new MenuButton(Say.LeaveMatch, ButtonKind.Danger) { Name = "Leave the game", Clicked = Leave },
        ];
        Window = [box, promotion];
    }

    static string PromotedPage => PlayerSetting.GetMarketUrl(PAM.Instant.PromotionStoreLink);

    protected override void InitData()
    {
        box.Speak(Texts.Get(Say.LeaveFelthaven));
        PAM settings = PAM.Instant;
        promotion.On = settings.isEnablePromotion && PromotedPage != "" && settings.PromotionImageURL != "";
        if (promotion.On) NetData.Instant.DownloadPicture(settings.PromotionImageURL, promotion);
    }

    [Hears(nameof(ReferenceManager.OpenExitPopup))] void Open() => ShowView();

    void Leave()
    {
        HideView();
        Stage.Quit();
    }
}

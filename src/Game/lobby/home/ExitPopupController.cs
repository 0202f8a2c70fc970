/*
 * Shows a question with a button to stay and one to leave, and above it a picture that opens a
 * store page when clicked. Open shows the popup when an exit request is heard. InitData writes the
 * question and asks for the picture, and ShowPromotion receives the result. Without a picture the
 * promotion is hidden and the question stands alone.
 */
namespace Felthaven.Game.Lobby.Home;

/// <summary>Asks whether to leave the game. The game's makers can advertise another one there.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ExitPopup")]
sealed partial class ExitPopupController : ScalePopupController
{
    readonly BoxPlane box = new();
    readonly Picture promotion = new() { Name = "Promotion", Pivot = Pivot.Bottom, At = new(0f, 116f) };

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
        // The picture's address is passed on only if there is also a page for it to open.
        string picture = PAM.Instant.isEnablePromotion && PromotedPage != "" ? PAM.Instant.PromotionImageURL : "";
        NetData.Instant.DownloadPicture(picture, promotion, ShowPromotion, kept: true);
    }

    [Hears(nameof(ReferenceManager.OpenExitPopup))] void Open() => ShowView();

    /// <summary>Shows the picture in its own size, or smaller if it wouldn't fit above the question.</summary>
    void ShowPromotion(Texture? picture)
    {
        const float Wide = 424f, High = 212f;
        promotion.On = picture != null;
        promotion.Texture = picture;
        if (picture == null) return;
        // The tighter side decides, and the 1 keeps small pictures from growing: 848 by 300 is
        // halved to 424 by 150, while 300 by 100 stays as it is.
        float scale = MathF.Min(1f, MathF.Min(Wide / picture.Width, High / picture.Height));
        promotion.Size = ((int)(picture.Width * scale), (int)(picture.Height * scale));
    }

    void Leave()
    {
        HideView();
        Stage.Quit();
    }
}

/*
 * Opens on OpenCrossBannerPopup with a text and two buttons: one closes it, the other opens the
 * link that the player settings give for the free edition.
 */
namespace Felthaven.Game.News.Promotions;

/// <summary>Leads to the game's free edition, where there is one.</summary>
[Menu("Places/PopupMenu/CrossBannerPopup")]
sealed partial class CrossBannerPopupController : ScalePopupController
{
    readonly BoxPlane box = new();

    public CrossBannerPopupController()
    {
        box.Buttons.Children =
        [
            new MenuButton("12500010", ButtonKind.OnChalk) { Name = "Not now", Clicked = HideView },
            new MenuButton("22000346", ButtonKind.Primary) { Name = "Play now", Clicked = static () => Stage.Links.Open(PlayerSetting.Shared.Service("free edition")) },
        ];
        Window = [box];
    }

    /// <summary>
    /// Looks the texts up here, not in the constructor, so they are in the language of this moment.
    /// </summary>
    protected override void InitData() => box.Say($"{Texts.Get("22000340")}\n{Texts.Get("22000342")}");

    [Hears(nameof(ReferenceManager.OpenCrossBannerPopup))] void Open() => ShowView();
}

// Dormant until there is a free edition beside one that costs something.
namespace Felthaven.Game.Dormant;

/// <summary>Leads to the game's free edition, where there is one.</summary>
[Menu("Places/PopupMenu/CrossBannerPopup")]
sealed partial class CrossBannerPopupController : ScalePopupController
{
    readonly BoxPlane box = new();

    public CrossBannerPopupController()
    {
        box.Buttons.Children =
        [
            new MenuButton(Say.NotNow, ButtonKind.OnChalk) { Name = "Not now", Clicked = HideView },
            new MenuButton(Say.PlayNowLink, ButtonKind.Primary)
            {
                Name = "Play now",
                Clicked = static () => Stage.Links.Open(PlayerSetting.Shared.Service("free edition")),
            },
        ];
        Window = [box];
    }

    protected override void InitData() => box.Speak($"{Texts.Get(Say.Felthaven)}\n{Texts.Get(Say.PoolAndCaromWithFriends)}");

    [Hears(nameof(ReferenceManager.OpenCrossBannerPopup))] void Open() => ShowView();
}

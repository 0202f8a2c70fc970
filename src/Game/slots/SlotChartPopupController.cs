/*
 * Shows one picture out of the model's SlotChartPages. Opening tries all pages in turn, and while
 * subscribed, each finished download tries the page with its number.
 */
namespace Felthaven.Game.Slots;

/// <summary>Shows a downloaded picture page about the slot machines.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/SlotChart")]
public sealed class SlotChartPopupController : PopupController
{
    readonly Picture ChartTexture = new() { Size = (1004, 476) };

    public SlotChartPopupController() => Window =
    [
        new PopUpPlane(1056, 536), ChartTexture,
        new IconButton("icon_close") { Name = "Close", At = new(524f, 264f), Clicked = HideView },
    ];

    public Texture? Shown => ChartTexture.Texture;

    public override void Subscribe()
    {
        base.Subscribe();
        NetData.FinishedDownload += SetPage;
    }

    public override void Unsubscribe()
    {
        NetData.FinishedDownload -= SetPage;
        base.Unsubscribe();
    }

    protected override void InitData()
    {
        // Clears the picture of the last visit, because SetPage changes nothing while no page is
        // ready.
        ChartTexture.Texture = null;
        foreach ((int page, _) in SlotMachineModel.Instant.SlotChartPages) SetPage(page);
    }

    /// <summary>Called when a picture has been downloaded, and for every page when the menu opens.</summary>
    void SetPage(int id)
    {
        if (!IsActive) return;
        // A page that still holds UIDefine.WhiteTexture is passed over and the present picture
        // stays. If several pages are ready on opening, the last in the list remains.
        foreach ((int page, Textures holder) in SlotMachineModel.Instant.SlotChartPages)
            if (page == id && holder.Texture != UIDefine.WhiteTexture) ChartTexture.Texture = holder.Texture;
    }
}

namespace Felthaven.Game.Ui.Menus;

/// <summary>A pop-up that fills the screen and appears at once, without moving in.</summary>
public abstract class FSPopupController : VeiledController
{
    protected FSPopupController() : base(ListCategory.Popup, darkness: 1f)
    {
    }
}

namespace Felthaven.Game.Rooms.Stakes;

/// <summary>How one plays for stakes.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ComboModeInfoPopup")]
sealed partial class ComboModeInfoPopupController : RulesPopupController
{
    public ComboModeInfoPopupController() : base("10300107", ("UI_BALL_00", "10300108"), ("gold_single", "10300109"), ("UI_BALL_08", "10300110")) { }

    [Hears(nameof(ReferenceManager.OpenComboModeInfoPopup))] void Open() => ShowView();
}

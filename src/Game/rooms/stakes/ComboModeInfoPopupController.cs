/*
 * Gives its base class a title and three pairs of sprite name and sentence, and shows the
 * resulting rules pop-up when OpenComboModeInfoPopup is heard.
 */
namespace Felthaven.Game.Rooms.Stakes;

/// <summary>Explains matches for stakes.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ComboModeInfoPopup")]
sealed partial class ComboModeInfoPopupController : RulesPopupController
{
    public ComboModeInfoPopupController() : base(
        Say.PlayingForStakes,
        ("UI_BALL_00", Say.BothOfYouPayTheEntry),
        ("gold_single", Say.WhatYouSinkOrScoreMoves),
        ("UI_BALL_08", Say.FoulsPayIntoThePot))
    {
    }

    [Hears(nameof(ReferenceManager.OpenComboModeInfoPopup))] void Open() => ShowView();
}

/*
 * Asks a question with two buttons, one that quits and one that hides the popup again.
 * OpenExitPopup brings it up through Open.
 */
namespace Felthaven.Game.Places.Menus;

/// <summary>Asks whether to leave the game.</summary>
[Menu("Places/PopupMenu/PlainExit")]
sealed partial class PlainExit : ScalePopupController
{
    public PlainExit()
    {
        // The question's label starts with empty text because its wording is named by Key.
        Window =
        [
            new PopUpPlane(480, 240),
            new Label("", Letters.Question.OnChalk()) { Key = "22000221", At = new(0, 50), LineWidth = 400 },
            new MenuButton("22000222", ButtonKind.Danger) { At = new(-110, -50), Width = 200, Clicked = Stage.Quit },
            new MenuButton("22000223", ButtonKind.OnChalk) { At = new(110, -50), Width = 200, Clicked = HideView },
        ];
    }

    [Hears(nameof(ReferenceManager.OpenExitPopup))] void Open() => ShowView();
}

namespace Felthaven.Game.Places.Menus;

/// <summary>A pop-up that slides in, and opens a box above itself. It uses an event that no menu of the game handles.</summary>
[Menu("Places/PopupMenu/PlainOptions")]
sealed partial class PlainOptions : PopupController
{
    public PlainOptions()
    {
        Window =
        [
            new PopUpPlane(560, 320),
            new Label("Options", TextStyles.Question.OnChalk()) { At = new(0, 100) },
            new MenuButton("Say something", ButtonKind.OnChalk) { At = new(0, 10), Width = 240, Clicked = Speak },
            new MenuButton("Done", ButtonKind.Primary) { At = new(0, -80), Width = 240, Clicked = HideView },
        ];
    }

    [Hears(nameof(ReferenceManager.OpenHiLoInformationPopup))] void Open() => ShowView();

    static void Speak() => PopupManager.Instant.AddMsgBoxOk(null, "Something.", Wording.OK);
}

// Dormant until a badge needs more words than the BadgeBubble beside it holds.
namespace Felthaven.Game.Dormant;

/// <summary>Explains a badge of a shot until the player presses OK.</summary>
[Menu("Places/PopupMenu/GlobalShotVideoIconDetailPopup")]
public sealed class GlobalShotVideoIconDetailPopupController : PopupController
{
    readonly Label title = new("", TextStyles.Question.OnChalk()) { At = new(0f, 80f), Sizing = TextSizing.Shrink, Size = (480, 44) };
    readonly Label words = new("", TextStyles.Body.OnChalk()) { At = new(0f, 20f), Sizing = TextSizing.Shrink, Size = (480, 30) };

    public GlobalShotVideoIconDetailPopupController() => Window =
    [
        new PopUpPlane(560, 288),
        title, words,
        new MenuButton(Say.Ok, ButtonKind.Primary) { Name = "Confirm", Width = 240, At = new(0f, -76f), Clicked = HideView },
    ];

    public void Show(BS_BESTSHOT_THUMB badge)
    {
        title.Text = Texts.Get($"{badge.Icon_Title}");
        words.Text = Texts.Get($"{badge.Icon_Desc}");
        ShowView();
    }
}

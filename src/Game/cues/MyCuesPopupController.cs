using Felthaven.Game.Cues.Equipment;

namespace Felthaven.Game.Cues;

/// <summary>During a match the player takes another cue. It stays open, so that he can look at several.</summary>
sealed partial class MyCuesPopupController : PopupController
{
    const int Wide = 1216;

    readonly CueRack rack = new(Wide - 16) { At = new(0f, -34f) };

    public MyCuesPopupController() => Window =
    [
        new InkPlane(Wide, 680),
        new Label("", Letters.Title) { Key = Say.ChangeCue, Pivot = Pivot.Left, At = new(-576f, 296f) },
        rack,
        new IconButton("icon_close") { Name = "Close", At = new(566f, 296f), Clicked = HideView },
    ];

    /// <summary>Elsewhere there is nothing to change, or nobody who could.</summary>
    public static bool CanOpen =>
        !MatchHelper.isVideoReplay() && !GlobalGameData.Instant.localGamePlay && !MatchHelper.isTutorialMode() && CueModel.MyCueData.Count > 0;

    protected override void InitData() => rack.Refresh();

    [Hears(nameof(ReferenceManager.OpenMyCueMenu))]
    void Open()
    {
        if (CanOpen) ShowView();
    }

    /// <summary>Nothing may cover who has won.</summary>
    [Hears] void OnResult(rs_pvp_result message) => HideView();
}

using Felthaven.Game.Cues.Equipment;

namespace Felthaven.Game.Cues;

/// <summary>Lets the player change the cue during a match. It stays open after a change.</summary>
sealed partial class MyCuesPopupController : PopupController
{
    const int Wide = 1216;

    readonly CueRack rack = new(Wide - 16) { At = new(0f, -34f) };

    public MyCuesPopupController() => Window =
    [
        new InkPlane(Wide, 680),
        new Label("", TextStyles.Title) { Key = Say.ChangeCue, Pivot = Pivot.Left, At = new(-576f, 296f) },
        rack,
        new IconButton("icon_close") { Name = "Close", At = new(566f, 296f), Clicked = HideView },
    ];

    /// <summary>False in replays, local games and the tutorial, and for players without a cue of their own.</summary>
    public static bool CanOpen =>
        !MatchHelper.isVideoReplay() && !GlobalGameData.Instant.localGamePlay
        && !MatchHelper.isTutorialMode() && CueModel.MyCueData.Count > 0;

    protected override void InitData() => rack.Refresh();

    [Hears(nameof(ReferenceManager.OpenMyCueMenu))]
    void Open()
    {
        if (CanOpen) ShowView();
    }

    /// <summary>The pop-up mustn't cover the match's result.</summary>
    [Hears] void OnResult(rs_pvp_result message) => HideView();
}

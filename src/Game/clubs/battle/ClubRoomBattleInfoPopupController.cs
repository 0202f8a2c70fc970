namespace Felthaven.Game.Clubs.Battle;

/// <summary>How clubs win rooms.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Club/ClubRoomBattleInfoPopup")]
sealed partial class ClubRoomBattleInfoPopupController : RulesPopupController
{
    public ClubRoomBattleInfoPopupController()
        : base("62004034", ("UI_BALL_08", "70820012"), ("trophy_1", "70820013"), ("gold_single", "70820014"), ("UI_BALL_00", "70820015"))
    {
    }

    [Hears(nameof(ReferenceManager.OpenClubRBInfoPopup))] void Open() => ShowView();
}

/*
 * Explains the battle with a fixed title and four pairs of picture and text, which the constructor
 * hands to RulesPopupController. Nothing depends on the battle's state, so Open only shows the
 * view.
 */
namespace Felthaven.Game.Clubs.Battle;

/// <summary>How clubs win rooms.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Club/ClubRoomBattleInfoPopup")]
sealed partial class ClubRoomBattleInfoPopupController : RulesPopupController
{
    public ClubRoomBattleInfoPopupController()
        : base(
            Say.ClubBattle,
            ("UI_BALL_08", Say.EachMatchThatYouWinBrings),
            ("trophy_1", Say.AfterAWeekTheBestClub),
            ("gold_single", Say.WhoWinsPrizesInTheBattle),
            ("UI_BALL_00", Say.EverybodyStartsFromNothing))
    {
    }

    [Hears(nameof(ReferenceManager.OpenClubRBInfoPopup))] void Open() => ShowView();
}

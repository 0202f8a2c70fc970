/*
 * Shows the club that ClubRoomBattleModel has as otherClub, with its room as the title. The model
 * must have it before Open runs, which fills an open pop-up again instead of showing it twice.
 */
namespace Felthaven.Game.Clubs.Battle;

/// <summary>A club that the player has looked up in the battle's menus.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Club/ClubRoomBattleClubInfoPopup")]
sealed partial class ClubRoomBattleClubInfoPopupController : BattlePopupController
{
    readonly ClubSheet club = new();

    public ClubRoomBattleClubInfoPopupController() : base(titleWidth: 880, isTimed: false) => Window = [club];

    protected override void InitData()
    {
        ShowRoom(Model.otherClub.stageIndex);
        club.Show(Model.otherClub);
    }

    [Hears(nameof(ReferenceManager.OpenClubRBClubInfoPopup))]
    void Open()
    {
        if (IsActive) InitData();
        else ShowView();
    }

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        // Only sends a request; the club on show stays meanwhile.
        if (IsActive) Model.RequestClub(Model.otherClub.guildSerial);
    }
}

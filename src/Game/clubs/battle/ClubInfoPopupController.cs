/*
 * Shows a club that the caller hands over, independent of the battle's model. Open stores it
 * before showing the view, because InitData fills the title and the sheet from that field. OnClub
 * swaps in newer data and runs InitData again.
 */
namespace Felthaven.Game.Clubs.Battle;

/// <summary>A club with all its trophies. Opened from the club's card, which shows only the best of them.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ClubInfoPopup")]
sealed partial class ClubInfoPopupController : BattlePopupController
{
    readonly ClubSheet sheet = new();

    ClubData club = new();

    public ClubInfoPopupController() : base(titleWidth: 880, isTimed: false) => Window = [sheet];

    protected override void InitData()
    {
        ShowTitle(ClubEmblems.ClothOf(club.Emblem), "trophy_8ball_08_on", Say.Trophies);
        sheet.Show(RoomBattleClubData.From(club));
    }

    [Hears(nameof(ReferenceManager.GuildData))]
    [Hears(nameof(ReferenceManager.SelGuildData))]
    void OnClub(rs_guild_info message)
    {
        // Both events may bring any club, so one with another serial must not replace the club on
        // show.
        if (!IsActive || message.guildSerial != club.GuildSerial) return;
        club = ClubData.From(message);
        InitData();
    }

    [Hears(nameof(ReferenceManager.OpenClubInfoPopup))]
    void Open(ClubData shown)
    {
        club = shown;
        ShowView();
    }
}

/*
 * Shows a room on two sheets behind tabs. The holder comes at once from the model's currClub,
 * while the ranking is requested by ShowHolder and arrives later, through the end of the call or
 * through OnRanking. Both ways lead to ShowRanking, which checks whom the ranking is for.
 */
namespace Felthaven.Game.Clubs.Battle;

/// <summary>A room of the battle: the club that holds it, and how all clubs stand there now.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Club/ClubRoomBattleRankingPopup")]
sealed partial class ClubRoomBattleRankingPopupController : BattlePopupController
{
    readonly ServerCall<rs_stage_guildlist> asking;
    readonly Tabs tabs = new(Say.Holder, Say.Ranking) { IsOnChalk = true, Pivot = Pivot.Right, At = Sheet.Place(1124, 104) };
    readonly ClubSheet holder = new();
    readonly RankingSheet ranking = new();

    public ClubRoomBattleRankingPopupController() : base(titleWidth: 520, isTimed: true)
    {
        asking = new(this) { Ended = ShowRanking };
        tabs.Chosen = ShowSheet;
        Window =
        [
            tabs, holder, ranking,
            new IconButton("icon_help", onChalk: true)
            {
                Name = "Rules",
                At = Sheet.Place(1166, 104),
                Clicked = ReferenceManager.ShowClubRBInfoPopup,
            },
        ];
    }

    protected override void InitData()
    {
        // Comes before ShowHolder, which sends the request, so that the waiting sign can't cover
        // an answer.
        ranking.Wait();
        ShowHolder();
        // With the first tab already selected there is no change for Chosen to report, so the
        // sheet is shown directly.
        if (tabs.Index == 0) ShowSheet(0);
        else tabs.Index = 0;
    }

    [Hears(nameof(ReferenceManager.OpenClubRBPopup))]
    void Open()
    {
        // An open pop-up keeps its tab and its old ranking until the new one comes; only InitData
        // resets them.
        if (IsActive) ShowHolder();
        else ShowView();
    }

    /// <summary>Also asks for the ranking of the room.</summary>
    void ShowHolder()
    {
        ShowRoom(Model.currClub.stageIndex);
        holder.Show(Model.currClub);
        Model.RequestRoomRankList(Model.currClub.stageIndex, RoomBattleMenuState.RANKPOPUP, asking);
    }

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (!IsActive) return;
        // Among the rooms that the club holds now is the best one, which the pop-up names.
        NetworkSession.Instant.On_rq_stage_list();
        Model.RequestRoomClubInfo(Model.currClub.stageIndex, RoomBattleMenuState.RANKPOPUP);
    }

    [Hears]
    void OnRanking(rs_stage_guildlist message)
    {
        // Drops the ranking of another room, such as a late answer.
        if (message.stageIndex == Model.RankedRoom) ShowRanking();
    }

    void ShowRanking()
    {
        // The battle's menu asks through the same model, and a ranking meant for it is left alone
        // here.
        if (Model.menuState == RoomBattleMenuState.RANKPOPUP) ranking.Show();
    }

    void ShowSheet(int tab)
    {
        holder.On = tab == 0;
        ranking.On = tab == 1;
    }
}

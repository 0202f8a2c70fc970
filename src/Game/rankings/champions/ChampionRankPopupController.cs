/*
 * Shows a pop-up with the prizes, the time left and a list that loads more rows on demand. Opening
 * it resets ChampionRankPopupModel and asks for rows; answers, the end of the call and the end of
 * the slide-in all lead to ShowRanks, which fills the list from the model. A lost call or outdated
 * menus lead to Renew.
 */
namespace Felthaven.Game.Rankings.Champions;

/// <summary>Shows this week's ranking of the champions' room.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ChampionRankPopup")]
sealed partial class ChampionRankPopupController : PopupController
{
    readonly ServerCall<rs_champ_ranklist> asking;
    readonly PrizeSign prizes = new() { At = new(-368f, -10f) };
    readonly RankList ranks = new(rows: 6, Podium.Wide, isOnChalk: true) { At = new(176f, -14f) };

    /// <summary>
    /// False from InitData until the pop-up has slid in; rows that come earlier wait in the model.
    /// </summary>
    bool isHere;

    public ChampionRankPopupController()
    {
        asking = new(this) { IfLost = Renew, Ended = ShowRanks };
        ranks.NeedsMore = AskForMore;
        ranks.Nothing.Key = Say.NobodyHasAnyPointsYet;
        ranks.Nothing.Colour = Palette.QuietOnChalk;
        Window =
        [
            new PopUpPlane(1136, 640),
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.ChampionsOfTheWeek,
                Pivot = Pivot.Left,
                At = new(-532f, 260f),
                Sizing = TextSizing.Shrink,
                Size = (700, 44),
            },
            prizes, new WeekTime(Palette.Chalk) { At = new(-368f, -200f) }, ranks,
            new MenuButton(Say.LastWeek)
            {
                Name = "Last week",
                Width = 328,
                At = new(-368f, -268f),
                Clicked = ReferenceManager.ShowChampionLastRankPopup,
            },
            new IconButton("icon_close") { Name = "Close", At = new(564f, 316f), Clicked = HideView },
        ];
    }

    static ChampionRankPopupModel Model => ChampionRankPopupModel.Instant;

    [Hears(nameof(ReferenceManager.OpenChampionRankPopup))] void Open() => ShowView();

    [Hears] void OnRanks(rs_champ_ranklist message) => ShowRanks();

    protected override void InitData()
    {
        isHere = false;
        prizes.ShowChampions();
        // The list is set to wait and the model emptied before the request, so that no rows of an
        // earlier opening remain.
        ranks.Wait();
        Model.ResetData();
        Renew();
    }

    protected override void AfterMoveIn()
    {
        isHere = true;
        // Shows rows that came during the slide-in, since their own call to ShowRanks did nothing.
        ShowRanks();
    }

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        // MenusOutdated can also come while the pop-up is closed.
        if (IsActive) Model.Renew(asking);
    }

    void AskForMore() => Model.RequestListData(asking);

    void ShowRanks()
    {
        // A call that has ended without an answer also passes, so the list doesn't wait forever.
        if (isHere && IsActive && (Model.HasAnswer || !asking.IsOpen)) ranks.Show(Model.rankData, Model.myRankData);
    }
}

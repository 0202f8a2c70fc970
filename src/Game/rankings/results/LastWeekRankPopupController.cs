/*
 * Lets the player switch between last week's rankings, which are asked for one at a time. Choosing
 * a tab stores its type in the model, clears the podium and either shows the week that the model
 * already holds or asks the server. An answer is shown from the model and not from the message, so
 * ProcessLastWeekRankData has to store it before ShowResult can find it.
 */
namespace Felthaven.Game.Rankings.Results;

/// <summary>Shows the best players of last week in each ranking, and the prizes.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/LastWeekRanking")]
sealed partial class LastWeekRankPopupController : PopupController
{
    readonly ServerCall<rs_rb_weekresult> asking;
    readonly Tabs tabs = new(RankingNames.TabKeys) { IsOnChalk = true, Pivot = Pivot.Right, At = new(532f, 232f) };
    readonly PrizeSign prizes = new() { At = new(-368f, -42f) };
    readonly Podium podium = new() { At = new(184f, 102f) };
    readonly SceneObject waiting = LoadingSign.Build();

    public LastWeekRankPopupController()
    {
        asking = new(this) { Ended = () => waiting.On = false };
        tabs.Chosen = ShowTab;
        waiting.Position = new(184f, 0f, 0f);
        Window =
        [
            new PopUpPlane(1136, 576),
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.LastWeek,
                Pivot = Pivot.Left,
                At = new(-532f, 232f),
                Sizing = TextSizing.Shrink,
                Size = (380, 44),
            },
            tabs, prizes, podium, waiting,
            new IconButton("icon_close") { Name = "Close", At = new(564f, 284f), Clicked = HideView },
        ];
    }

    static LastWeekRankPopupModel Model => LastWeekRankPopupModel.Instant;

    [Hears(nameof(ReferenceManager.OpenLastWeekRankPopup))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.CloseLastWeekRankPopup))] void Close() => HideView();

    [Hears] void OnResult(rs_rb_weekresult message) => ShowResult();

    protected override void InitData()
    {
        Model.Forget();
        int tab = RankingNames.Tabs.IndexOf(Model.CurrRankType);
        // ShowTab is called directly when the tab is already chosen, because then no change of
        // index would lead to it through Chosen.
        if (tabs.Index == tab) ShowTab(tab);
        else tabs.Index = tab;
    }

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (!IsActive) return;
        // Empties the weeks of all rankings, so the other tabs ask again when they are chosen. The
        // podium keeps its old rows until the new answer comes.
        Model.Forget();
        asking.On_rq_rb_weekresult((int)Model.CurrRankType);
    }

    void ShowTab(int tab)
    {
        Model.CurrRankType = RankingNames.Tabs[tab];
        // The player's present league serves until the result is known; ShowResult then takes the
        // league from the best row, if there is one.
        prizes.Show(Model.CurrRankType, NetData.Instant.AccountProfile.account.grade);
        podium.Clear();
        waiting.On = true;
        if (Model[Model.CurrRankType] == null) asking.On_rq_rb_weekresult((int)Model.CurrRankType);
        else ShowResult();
    }

    void ShowResult()
    {
        // After a quick change of tab an answer may belong to another ranking. The chosen one is
        // then still null, so the sign for waiting stays.
        if (!IsActive || Model[Model.CurrRankType] is not { } week) return;
        waiting.On = false;
        if (week.Best is [{ grade: var league }, ..]) prizes.Show(Model.CurrRankType, league);
        podium.Show(
            week.Best, week.Own, Model.CurrRankType == RankType.FRIEND ? Say.NoneOfYourFriendsWonAnything : Say.NobodyWasRankedLastWeek);
    }
}

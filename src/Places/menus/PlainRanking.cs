/*
 * Shows a ranking that grows as pages arrive. The list calls `AskForMore` when it needs rows, the
 * model sends the request through `asking`, and the answer comes back to `OnRanking`. The players
 * stay in the shared model; the list knows only their number and has `ShowRank` fill each row.
 */
namespace Felthaven.Game.Places.Menus;

/// <summary>A long list whose rows come from the server, page by page.</summary>
[Menu("Places/FullScreenMenu/PlainRanking")]
sealed partial class PlainRanking : MenuController
{
    readonly ServerCall<rs_rb_ranklist> asking;
    readonly RowList<PlainRow> ranks;

    public PlainRanking()
    {
        asking = new(this);
        Window =
        [
            new TitleBar("Ranking") { Back = HideView, Money = OwnMoney.Labels(ServerMoneyType.Gold, ServerMoneyType.Diamond) },
            ranks = new RowList<PlainRow>(424, 560, 74, static () => new PlainRow())
            {
                At = new(0, -32),
                Fill = ShowRank,
                NeedsMore = AskForMore,
            },
        ];
    }

    static PlainRankingModel Model => PlainRankingModel.Instant;

    protected override void InitData()
    {
        if (Model.Players.Count > 0) return;
        ranks.Wait();
        AskForMore();
    }

    void AskForMore() => Model.AskForMore(asking);

    [Hears(nameof(ReferenceManager.OpenRankingMenu))] void Open() => ShowView();

    [Hears]
    void OnRanking(rs_rb_ranklist page)
    {
        Model.Add(page);
        // Counts the players received so far, not the whole ranking: 50 after the first full page,
        // 100 after the second. A page that the model rejects leaves it unchanged.
        ranks.Count = Model.Players.Count;
    }

    void ShowRank(PlainRow row, int place)
    {
        PlainRankingModel.Ranked player = Model.Players[place];
        row.Name = player.Place;
        row.Show(player.Place, player.Face, player.Name, League.Gold, player.Score);
    }
}

/*
 * Shows a pop-up with the prizes and a podium for last week. Opening it clears the podium, turns
 * on the loading sign and asks ChampionRankPopupModel for the result. The answer is read back from
 * that model, while the end of the call removes the sign.
 */
namespace Felthaven.Game.Rankings.Champions;

/// <summary>Last week's champions.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ChampionLastRankPopup")]
sealed partial class ChampionLastRankPopupController : PopupController
{
    readonly ServerCall<rs_champ_weekresult> asking;
    readonly PrizeSign prizes = new() { At = new(-368f, -42f) };
    readonly Podium podium = new() { At = new(184f, 102f) };
    readonly SceneObject waiting = LoadingSign.Build();

    public ChampionLastRankPopupController()
    {
        // Tied to the end of the call rather than to the result, so the sign doesn't depend on a
        // result having come.
        asking = new(this) { Ended = () => waiting.On = false };
        waiting.Position = new(184f, 0f, 0f);
        Window =
        [
            new PopUpPlane(1136, 576),
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.LastWeeksChampions,
                Pivot = Pivot.Left,
                At = new(-532f, 232f),
                Sizing = TextSizing.Shrink,
                Size = (1000, 44),
            },
            prizes, podium, waiting,
            new IconButton("icon_close") { Name = "Close", At = new(564f, 284f), Clicked = HideView },
        ];
    }

    static ChampionRankPopupModel Model => ChampionRankPopupModel.Instant;

    [Hears(nameof(ReferenceManager.OpenChampionLastRankPopup))] void Open() => ShowView();

    protected override void InitData()
    {
        prizes.ShowChampions();
        // Otherwise the podium of an earlier opening would stand there during the wait.
        podium.Clear();
        waiting.On = true;
        Model.RequestLastWeek(asking);
    }

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        // Leaves the podium in place while it asks again.
        if (IsActive) Model.RequestLastWeek(asking);
    }

    [Hears]
    void OnResult(rs_champ_weekresult message)
    {
        // Without a result in the model the podium stays as it is. The text is for a week without
        // ranked players.
        if (IsActive && Model.LastWeek is { } week) podium.Show(week.Best, week.Own, Say.NobodyWasRankedLastWeek);
    }
}

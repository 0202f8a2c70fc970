/*
 * Shows a ranking's name, icon and prizes beside four sentences about it. The constructor builds
 * the empty layout once, and InitData fills it from OtherLeagueInformationPopupModel. That model's
 * Ranking therefore has to be set before the pop-up opens; otherwise it explains the previous
 * choice, or the friends' ranking at first.
 */
namespace Felthaven.Game.Rankings;

/// <summary>Explains the rankings that have no leagues: whom they compare, and what there is to win.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/OtherLeagueInformation")]
sealed partial class OtherLeagueInformationPopupController : PopupController
{
    const int Sentences = 4, TextWide = 440;
    /// <summary>
    /// Sentence i stands at 134 - 72 * i, so the four are at 134, 62, -10 and -82. The marks beside
    /// them use the same formula and must move with them.
    /// </summary>
    const float FirstAt = 134f, Step = 72f;

    readonly Label title = new("", TextStyles.Title.OnChalk()) { At = new(0f, 222f), Sizing = TextSizing.Shrink, Size = (700, 44) };
    readonly Sprite icon = new("", 150, 150) { At = new(-256f, 90f) };
    readonly RankPrizes prizes = new() { At = new(-256f, -30f) };
    readonly Label[] sentences =
    [
        .. Enumerable.Range(0, Sentences).Select(static i =>
            new Label("", TextStyles.Body.OnChalk()) { Pivot = Pivot.Left, At = new(-8f, FirstAt - i * Step), LineWidth = TextWide }),
    ];

    public OtherLeagueInformationPopupController() => Window =
    [
        new PopUpPlane(960, 560),
        title, new TableBed(Palette.Common, 360, 400) { At = new(-256f, -34f), Across = 0, Down = 0 }, icon, prizes,
        .. sentences.Select(static (_, i) => new Sprite("sight", 14, 14) { Colour = Palette.Ink4, At = new(-32f, FirstAt - i * Step) }),
        .. sentences,
        new IconButton("icon_close") { Name = "Close", At = new(476f, 276f), Clicked = HideView },
        MainButton = new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large)
        {
            Width = 240,
            At = new(204f, -196f),
            Clicked = HideView,
        },
    ];

    static OtherLeagueInformationPopupModel Model => OtherLeagueInformationPopupModel.Instant;

    [Hears(nameof(ReferenceManager.OpenOtherLeagueInformationPopup))] void Open() => ShowView();

    protected override void InitData()
    {
        title.Text = Texts.Get(Model.StartIndex);
        icon.Picture = RankingNames.IconOf(Model.Ranking);
        prizes.Show(RankingNames.PrizesOf(Model.Ranking));
        // The texts need consecutive keys: for friends the title is 11200200 and the sentences are
        // 11200201 to 11200204.
        for (int i = 0; i < sentences.Length; i++) sentences[i].Text = Texts.Get(Model.StartIndex + 1 + i);
    }
}

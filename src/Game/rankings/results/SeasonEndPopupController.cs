/*
 * Goes through the player's ranks of last week tab by tab, with the prize for each rank, and adds
 * the change of league on the league's tab. SeasonEndPopupModel.SortWeekResult must have run
 * before, as everything but the present league comes from its ranks and prize groups. ShowRanking
 * fills the common part and calls ShowLeague, which also hides its labels and chips on the other
 * tabs.
 */
using static Felthaven.Game.Rankings.Results.SeasonEndPopupModel;

namespace Felthaven.Game.Rankings.Results;

/// <summary>Shows how the week has ended for the player: ranks, prizes, and whether they have changed league.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/EndSeasonPopup")]
sealed partial class SeasonEndPopupController : PopupController
{
    const int TextWide = 480;
    const float Middle = 196f, PrizeGap = 16f;

    readonly Tabs tabs = new(RankingNames.TabKeys) { IsOnChalk = true, Pivot = Pivot.Right, At = new(484f, 232f) };
    readonly TableBed bed = new(Palette.Common, 344, 432) { At = new(-312f, -40f), Across = 0, Down = 0 };
    readonly Sprite emblem = new("", 188, 188) { At = new(-312f, 20f) };
    readonly Label name = new("", TextStyles.SmallCard) { At = new(-312f, -150f), Sizing = TextSizing.Shrink, Size = (304, 34) };
    readonly Label rank = new("", TextStyles.Title.OnChalk()) { At = new(Middle, 136f) };
    readonly PrizeChip rankPrize = new() { At = new(Middle, 82f) };
    readonly Label result = Text(TextStyles.Question.OnChalk(), 12f),
        league = Text(TextStyles.Money.OnChalk(), -34f), hint = Text(TextStyles.Name.Quiet(), -70f);
    /// <summary>
    /// Two chips are the limit: further entries of ResultPrizes aren't shown.
    /// </summary>
    readonly PrizeChip[] leaguePrizes = [new(), new()];
    readonly Label noRecord = new("", TextStyles.Item.Quiet()) { Key = Say.YouHaveNoPlace, At = new(Middle, 60f), LineWidth = TextWide };

    public SeasonEndPopupController()
    {
        tabs.Chosen = ShowRanking;
        Window =
        [
            new PopUpPlane(1032, 576),
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.YourWeek,
                Pivot = Pivot.Left,
                At = new(-484f, 232f),
                Sizing = TextSizing.Shrink,
                Size = (320, 44),
            },
            tabs, bed, new Slab(Planes.PrizeShadow, 150, 130) { At = new(-304f, 2f) }, emblem, name,
            rank, rankPrize, result, league, hint, .. leaguePrizes, noRecord,
            MainButton = new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large)
            {
                Width = 240,
                At = new(Middle, -218f),
                Clicked = HideView,
            },
            new IconButton("icon_close") { Name = "Close", At = new(512f, 284f), Clicked = HideView },
        ];
    }

    static SeasonEndPopupModel Model => SeasonEndPopupModel.Instant;

    [Hears(nameof(ReferenceManager.OpenSeasonEndPopup))] void Open() => ShowView();

    /// <summary>
    /// Doesn't continue the queue after login itself; SeasonNewPopupController does that when it
    /// closes.
    /// </summary>
    protected override void AfterClose() => ReferenceManager.ShowSeasonNewPopup();

    protected override void InitData()
    {
        // From here on a restart doesn't bring this result back. The model keeps its own values,
        // so the tabs can still be changed.
        UnseenResult.Forget<rs_rb_confirm_weekresult>();
        if (tabs.Index == 0) ShowRanking(0);
        else tabs.Index = 0;
    }

    void ShowRanking(int tab)
    {
        RankType type = RankingNames.Tabs[tab];
        // A list that is too short, or still empty, gives 0, which counts as no rank below. The
        // grade is the account's present one, so the emblem shows the league after any move.
        int grade = NetData.Instant.AccountProfile.account.grade, place = Model.LastWeekRank.ElementAtOrDefault((int)type);
        bool isLeague = type == RankType.LEAGUE;
        bed.Cloth = isLeague ? RankingNames.ClothOf(grade) : Palette.Common;
        emblem.Picture = isLeague ? SpriteNames.GradeSprite(grade) : RankingNames.IconOf(type);
        name.Text = isLeague ? Wording.LeagueName(grade) : Texts.Get(RankingNames.KeyOf(type));
        rank.On = place != 0;
        rank.Text = $"{Texts.Get(Say.Rank)} {place}";
        noRecord.On = place == 0;
        // The cast makes FirstOrDefault give null when the rank has won nothing. Only the first
        // prize of the group is shown.
        rankPrize.Show(Model.PrizesOf(type).Select(static prize => (RankPrize?)prize).FirstOrDefault());
        ShowLeague(isLeague);
    }

    /// <summary>Shows whether the player has moved up, stayed or moved down, and the prizes for that.</summary>
    void ShowLeague(bool isShown)
    {
        result.On = league.On = hint.On = isShown;
        (string resultKey, string leagueKey, string hintKey) = Model.ThisSeasonResult switch
        {
            SeasonResult.Promotion => (Say.WellPlayedYouMoveUp, Say.WelcomeToThe, Say.ThereIsAPrizeForMoving),
            SeasonResult.Stay => (Say.YouStayWhereYouAre, Say.YouPlayOnInThe, Say.AFewMoreWins),
            _ => (Say.YouMoveDownThisTime, Say.YouNowPlayInThe, Say.YouCanWinYourPlaceBack),
        };
        result.Text = Texts.Get(resultKey);
        league.Text = $"{Texts.Get(leagueKey)} {Wording.MyLeagueName}";
        hint.Text = Texts.Get(hintKey);
        // Passes null to a chip without a prize, and to both on the other tabs. This has to come
        // before the layout, which reads the chips' widths and whether the second one is on.
        for (int i = 0; i < leaguePrizes.Length; i++)
            leaguePrizes[i].Show(isShown && i < Model.ResultPrizes.Count ? Model.ResultPrizes[i] : null);
        // Each chip is moved by half of the other's width and gap, so that the pair is centred on
        // Middle. With widths of 100 and 60, other is 38 and apart is 58: the centres are 158 and
        // 254, and the chips reach from 108 to 284. A single chip stays at 196.
        float apart = (leaguePrizes[0].Width + PrizeGap) / 2f, other = (leaguePrizes[1].Width + PrizeGap) / 2f;
        leaguePrizes[0].At = new(Middle - (leaguePrizes[1].On ? other : 0f), -124f);
        leaguePrizes[1].At = new(Middle + apart, -124f);
    }

    static Label Text(TextStyle style, float y) =>
        new("", style) { At = new(Middle, y), Sizing = TextSizing.Shrink, Size = (TextWide, 36) };
}

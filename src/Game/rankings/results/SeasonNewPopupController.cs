/*
 * Builds its whole content from the account's present grade and the game's tables when it opens,
 * so it needs no model and no message from the server. The left side shows the league's emblem and
 * name, the right side its prizes and the free coins. Closing it refreshes the lobby's alarms and
 * continues the queue after login.
 */
namespace Felthaven.Game.Rankings.Results;

/// <summary>Announces a new week: shows the player's league, its prizes, and the free coins that it gives.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/NewSeasonPopup")]
sealed partial class SeasonNewPopupController : PopupController
{
    /// <summary>
    /// Centre of the right column: the prizes, the line about the coins and the button share it, so
    /// they have to move together.
    /// </summary>
    const float Middle = 180f;

    readonly Label title = new("", TextStyles.Title.OnChalk()) { At = new(0f, 206f), Sizing = TextSizing.Shrink, Size = (760, 44) };
    readonly TableBed bed = new(Palette.Common, 344, 376) { At = new(-236f, -32f), Across = 0, Down = 0 };
    readonly Sprite medal = new("", 188, 188) { At = new(-236f, 16f) };
    readonly Label name = new("", TextStyles.SmallCard) { At = new(-236f, -140f), Sizing = TextSizing.Shrink, Size = (304, 34) };
    readonly RankPrizes prizes = new(isOnChalk: true, places: 4) { At = new(Middle, 130f) };
    readonly Label gift = new("", TextStyles.Name.OnChalk()) { At = new(Middle, -94f), Sizing = TextSizing.Shrink, Size = (360, 26) };

    public SeasonNewPopupController() => Window =
    [
        new PopUpPlane(880, 520),
        title, bed, new Slab(Planes.PrizeShadow, 150, 130) { At = new(-228f, -2f) }, medal, name, prizes, gift,
        MainButton = new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large)
        {
            Width = 240,
            At = new(Middle, -180f),
            Clicked = HideView,
        },
        new IconButton("icon_close") { Name = "Close", At = new(436f, 256f), Clicked = HideView },
    ];

    [Hears(nameof(ReferenceManager.OpenSeasonNewPopup))] void Open() => ShowView();

    /// <summary>
    /// SeasonEndPopupController leaves this step to the present pop-up, so without it the queue
    /// would stop after the week's result.
    /// </summary>
    protected override void AfterClose()
    {
        ReferenceManager.LobbyAlarmChange();
        QueueManager.IterateAfterLoginQueue();
    }

    protected override void InitData()
    {
        int grade = NetData.Instant.AccountProfile.account.grade;
        title.Text = $"{Texts.Get(Say.NewSeason)} {Wording.LeagueName(grade)}";
        bed.Cloth = RankingNames.ClothOf(grade);
        medal.Picture = SpriteNames.GradeSprite(grade);
        name.Text = Wording.LeagueName(grade);
        prizes.Show(RankingNames.PrizesOf(RankType.LEAGUE));
        // A grade without a row in the table counts as 0 coins. The line is still shown then, with
        // a zero.
        int coins = TableUtil.leagueVIPTable(grade)?.vipFreecoin ?? 0;
        gift.Text = $"{Texts.Get(Say.FreeCoinsOfSeason)} {AmountText.ConvertNumberText(coins, isConvert: false)} {Texts.Get(Say.Gold)}";
    }
}

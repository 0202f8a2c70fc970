namespace Felthaven.Game.Clubs.Battle;

/// <summary>Announces a season when it has begun, and once more when it ends soon.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Club/ClubRoomBattleNoticePopup")]
sealed partial class ClubRoomBattleNoticePopupController : PopupController
{
    const int Edge = 28;

    /// <summary>Where the line with the time left begins, near the lower edge.</summary>
    static readonly Vector2 foot = new(40f - PageTable.Wide / 2f, 64f - PageTable.High / 2f);

    readonly SceneObject page = new("Page") { Position = new Vector3(0f, 4f, 0f) };

    public ClubRoomBattleNoticePopupController() => Window =
    [
        new PopUpPlane(PageTable.Wide + 2 * Edge, PageTable.High + 2 * Edge + 8),
        new TableBed(Palette.ClubBattle, PageTable.Wide, PageTable.High, Edge) { At = new(0f, 4f), Across = 12, Down = 6, IsWhole = true },
        page,
        new Sprite("page_frame", PageTable.Wide + 8, PageTable.High + 8) { At = new(0f, 4f) },
        new IconButton("icon_close") { Name = "Close", At = new(486f, 222f), Clicked = HideView },
    ];

    public override bool IsOnlyRead => true;

    static ClubRoomBattleModel Model => ClubRoomBattleModel.Instant;

    /// <summary>Opens the next of the pop-ups that wait after a login.</summary>
    protected override void AfterClose() => QueueManager.IterateAfterLoginQueue();

    /// <summary>If there is nothing to announce, or no picture for it, the next waiting pop-up opens instead.</summary>
    [Hears(nameof(ReferenceManager.OpenClubRoomBallteNoticePopup))]
    void CheckNoticeType()
    {
        bool isDue = Model.newSeasonNotice;
        Model.newSeasonNotice = false;
        if (!isDue || Model.roomBattleImgData.Count == 0)
        {
            QueueManager.IterateAfterLoginQueue();
            return;
        }

        page.DestroyChildren();
        page.Children =
        [
            new PicturePage(Texts.Get(Say.ClubBattle), Texts.Get(Say.EveryMatchYouWinCounts), Model.roomBattleImgData[^1].Texture)
            {
                KeepsWords = true,
            },
        ];
        if (Model.clientRankTime > 0)
            page.Children =
            [
                new Sprite("icon_watch", 34, 34) { At = foot + new Vector2(17f, 0f) },
                new Label(Say.EndsIn(RemainingTime.ParseRemainingTime(Model.clientRankTime)), TextStyles.Item)
                {
                    Pivot = Pivot.Left,
                    At = foot + new Vector2(48f, 0f),
                },
            ];
        ShowView();
    }
}

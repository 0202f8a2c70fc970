/*
 * Fills a pop-up with the season's rewards for the room that the model holds as current. The event
 * to open it leads to ShowView; InitData writes the room's name and builds a row for each entry of
 * the model's rewardData. If a list of rooms arrives while the pop-up is active, InitData runs
 * again and reads the model, not the message.
 */
namespace Felthaven.Game.Clubs.Battle;

/// <summary>What the best clubs of the chosen room win this season.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Club/ClubRoomBattleRewardPopup")]
sealed partial class ClubRoomBattleRewardPopupController : PopupController
{
    const int Wide = 520, RowHigh = 64;
    const float Step = 72f;

    static readonly PlaneStyle row = new() { Radius = Corner.Medium, Face = Palette.ChalkControl };

    readonly Label title = new("", TextStyles.Title.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(-226f, 190f),
        Sizing = TextSizing.Shrink,
        Size = (380, 44),
    };
    readonly SceneObject rows = new("Rewards");

    public ClubRoomBattleRewardPopupController() => Window =
    [
        new PopUpPlane(Wide, 480) { With = [new HitArea()] }, title, rows,
        new IconButton("icon_close") { Name = "Close", At = new(256f, 236f), Clicked = HideView },
    ];

    /// <summary>
    /// Matched to rewards by position: place 3 gets N4thAndBestPercent(10), place 4
    /// BestPercent(20). Row gives a sixth reward an empty label.
    /// </summary>
    static string[] Groups =>
        [Texts.Get(Say.First), Texts.Get(Say.Second), Texts.Get(Say.Third), Say.N4thAndBestPercent(10), Say.BestPercent(20)];
    static ClubRoomBattleModel Model => ClubRoomBattleModel.Instant;

    protected override void InitData()
    {
        title.Text = Texts.Get(TableUtil.Find<BS_GAMETABLE>(Model.currRoomGuildData.stageIndex)?.game_RoomName);
        rows.DestroyChildren();
        rows.Children = [.. Model.rewardData.Select(Row)];
    }

    [Hears(nameof(ReferenceManager.OpenClubRoomBallteRewardPopup))] void Open() => ShowView();

    /// <summary>Each season has other prizes.</summary>
    [Hears]
    void OnRooms(rs_guild_stage_list message)
    {
        if (IsActive) InitData();
    }

    /// <summary>
    /// Places count from 0 and lie 72 units apart: place 0 at 108, place 1 at 36, place 4 at -180.
    /// Places 0 to 2 show cups 1 to 3; from place 3 the cup is off and the label takes its space.
    /// </summary>
    static SceneObject Row(RoomBattleRewardData reward, int place) => new Slab(row, Wide - 48, RowHigh)
    {
        Name = $"Reward {place}",
        At = new(0f, 108f - Step * place),
        Children =
        [
            new Sprite($"{UIDefine.TrophySpritePrefix}{place + 1}", 36, 40) { At = new(-196f, 0f), On = place < 3 },
            new Label(Groups.ElementAtOrDefault(place) ?? "", TextStyles.Item.OnChalk())
            {
                Pivot = Pivot.Left,
                At = new(place < 3 ? -160f : -214f, 0f),
                Sizing = TextSizing.Shrink,
                Size = (place < 3 ? 196 : 250, 30),
            },
            new Sprite(UIDefine.GetItemSpriteName(reward.reward_Type, reward.reward_Index), 44, 44) { At = new(68f, 0f) },
            new Label(AmountText.Times(reward.reward_Param1), TextStyles.Item.OnChalk()) { Pivot = Pivot.Left, At = new(106f, 0f) },
        ],
    };
}

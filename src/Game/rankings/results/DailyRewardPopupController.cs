/*
 * Presents the result that DailyRewardModel holds: SortDailyRewardData fills the model and queues
 * the pop-up, and InitData copies the values into the labels each time the pop-up is initialised.
 * The rank, the arrow and the change share one line, which is centred anew from the measured text
 * widths. Closing the pop-up refreshes the lobby's alarms and lets the queue after login go on.
 */
namespace Felthaven.Game.Rankings.Results;

/// <summary>Shows the player's rank in the league yesterday, and the reward for it.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/DailyRewardPopup")]
sealed partial class DailyRewardPopupController : PopupController
{
    const float RankAt = -88f, ArrowGap = 18f;

    readonly Label title = new("", TextStyles.Question.OnChalk()) { At = new(0f, 234f), Sizing = TextSizing.Shrink, Size = (520, 40) };
    readonly TableBed bed = new(Palette.Common, 520, 236) { At = new(0f, 84f), Across = 0, Down = 0 };
    readonly Sprite medal = new("", 188, 188) { At = new(0f, 88f) };
    readonly Label rank = new("", TextStyles.Title.OnChalk()), change = new("", TextStyles.Item.OnChalk());
    readonly Sprite arrow = new("", 30, 30);
    readonly PrizeChip prize = new() { At = new(0f, -146f) };

    public DailyRewardPopupController() => Window =
    [
        new PopUpPlane(600, 584),
        title, bed, new Slab(Planes.PrizeShadow, 150, 130) { At = new(8f, 70f) }, medal, rank, arrow, change, prize,
        // The button only closes the pop-up: the server has paid the prize already.
        MainButton = new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large) { Width = 280, At = new(0f, -226f), Clicked = HideView },
    ];

    static DailyRewardModel Model => DailyRewardModel.Instant;

    [Hears(nameof(ReferenceManager.OpenDailyRewardPopup))] void Open() => ShowView();

    protected override void AfterClose()
    {
        ReferenceManager.LobbyAlarmChange();
        QueueManager.IterateAfterLoginQueue();
    }

    protected override void InitData()
    {
        // Deletes only the copy kept for a restart. The model has already read it, so the lines
        // below still find their values.
        UnseenResult.Forget<rs_confirm_daily_rank_reward>();
        title.Text = $"{Texts.Get(Say.YesterdayInThe)} {Wording.LeagueName(Model.RewardGrade)}";
        bed.Cloth = RankingNames.ClothOf(Model.RewardGrade);
        medal.Picture = SpriteNames.GradeSprite(Model.RewardGrade);
        prize.Show(new RankPrize(1, Model.RankPrize1Amount));
        rank.Text = $"{Texts.Get(Say.Rank)} {AmountText.ConvertNumberText(Model.CurrentRank, isConvert: false)}";
        change.Text = AmountText.ConvertNumberText(Model.RankChange, isConvert: false);
        // No change picks the upward arrow too, but the next line then hides it, since
        // RankIncrease is 0 exactly when RankChange is 0.
        arrow.Picture = Model.RankIncrease < 0 ? UIDefine.ArrowDown : UIDefine.ArrowUp;
        arrow.On = change.On = Model.RankChange != 0;
        // Measured after the texts are set. With a rank 100 wide, a change 30 wide and the arrow's
        // 30, the line is 182 wide: the centres are -41, 42 and 76, so it reaches from -91 to 91.
        // Without a change the rank stands at 0.
        float wide = rank.Writing.Width + (arrow.On ? ArrowGap + arrow.Width + 4f + change.Writing.Width : 0f);
        rank.At = new((rank.Writing.Width - wide) / 2f, RankAt);
        arrow.At = new(rank.At.X + rank.Writing.Width / 2f + ArrowGap + arrow.Width / 2f, RankAt);
        change.At = new((wide - change.Writing.Width) / 2f, RankAt);
    }
}

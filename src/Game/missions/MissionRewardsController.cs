namespace Felthaven.Game.Missions;

/// <summary>
/// A list of missions and their rewards. A video doubles a single reward. All rewards can also be collected at once, and are then shown
/// together.
/// </summary>
public abstract partial class MissionRewardsController : PopupController
{
    const int RowRoom = 24;

    readonly int group;
    readonly RewardZone zone;
    readonly ServerCall<rs_mission_status> status;
    readonly ServerCall<rs_collect_mission_reward> collecting;
    readonly MenuButton all = new(Say.CollectAll, ButtonKind.Collect) { Width = 232, At = new(372f, 267f) };

    /// <summary>The rewards that have come since the player chose to collect all.</summary>
    readonly List<ObtainedItem> collected = [];

    /// <summary>Whether all rewards are being collected, one after the other.</summary>
    bool enableAutoReward;

    bool isShowing;

    /// <summary>
    /// The reward that was asked for last. If it is still the next one, collecting ends, or the game would ask for it for ever.
    /// </summary>
    (int Mission, int Goal) last;

    /// <param name="title">Key of the title.</param>
    /// <param name="group">The missions in the list.</param>
    /// <param name="zone">What the videos are watched for.</param>
    /// <param name="rows">The width of a row, the distance between two, and the height of the visible list.</param>
    /// <param name="note">Key of the small text beside the title.</param>
    private protected MissionRewardsController(
        string title, BS_DATA.MISSION_GROUP_TYPE group, RewardZone zone, (int Width, int Step, int ListHeight) rows, string note = "")
    {
        (this.group, this.zone) = ((int)group, zone);
        all.Clicked = CollectAll;
        status = new(this);
        collecting = new(this) { IfLost = SeeWhatWasPaid };
        List = new Grid(rows.Width, rows.Step, perLine: 1);
        Area = new ScrollArea(rows.Width + RowRoom, rows.ListHeight)
        {
            Fade = 12,
            At = new(0f, 212f - rows.ListHeight / 2f),
            Children = [List],
        };
        Window =
        [
            new PopUpPlane(1056, 664) { At = new(0f, -4f) },
            new Label("", TextStyles.Title.OnChalk()) { Key = title, Pivot = Pivot.Left, At = new(-488f, 268f) },
            new Label("", TextStyles.Detail.OnChalk())
            {
                Key = note,
                Pivot = Pivot.Right,
                At = new(236f, 266f),
                Sizing = TextSizing.Shrink,
                Size = (340, 24),
            },
            all,
            new IconButton("icon_close") { Name = "Close", At = new(524f, 326f), Clicked = HideView },
            Area,
        ];
    }

    private protected Grid List { get; }

    private protected ScrollArea Area { get; }

    /// <summary>The next mission whose reward can be collected, and what that reward needed; null for none.</summary>
    protected abstract (int Mission, int Goal)? Next { get; }

    /// <summary>Key of the title that is shown with a collected reward.</summary>
    protected virtual string RewardTitle => Say.RewardOfMission;

    bool IsBusy => isShowing || collecting.IsOpen;

    protected abstract void FillList();

    protected override void InitData()
    {
        enableAutoReward = isShowing = false;
        last = default;
        collected.Clear();
        Area.View.ToStart();
        Refresh();
        Ask();
    }

    protected override void ResetData() => enableAutoReward = false;

    /// <summary>Shows the rewards that came before the player closed the menu.</summary>
    protected override void AfterClose() => ShowCollected();

    protected void ShowStatus()
    {
        if (!IsActive) return;
        Refresh();
        if (IsBusy) return;
        CollectNext();
        if (!enableAutoReward) ShowCollected();
    }

    protected void ShowReward(rs_reward_item_list reward)
    {
        if (enableAutoReward)
        {
            collected.AddRange(ObtainItemsFullPopupModel.ItemsOf(reward));
            Ask();
            return;
        }

        isShowing = true;
        RewardSeries.Show(Texts.Get(RewardTitle), ObtainItemsFullPopupModel.ItemsOf(reward), GoOn);
    }

    protected void CollectTwice(int mission)
    {
        if (IsBusy || enableAutoReward) return;
        UIButtonX.current!.TempDisable();
        MissionModel.Instant.AdVideoTwiceIndex = mission;
        ViewAdsManager.Instant.ShowRewardedAd(zone, collecting);
    }

    /// <summary>Called when the server refuses a reward. The list is out of date then, for instance since midnight.</summary>
    [Hears]
    void OnRefusal(rs_collect_mission_reward answer)
    {
        if (answer.result == 0 || !IsActive) return;
        enableAutoReward = false;
        GoOn();
    }

    void GoOn()
    {
        isShowing = false;
        Ask();
    }

    void ShowCollected()
    {
        if (collected.Count == 0) return;
        ReferenceManager.ShowCollectedRewardsPopup(Texts.Get(RewardTitle), [.. collected]);
        collected.Clear();
    }

    /// <summary>Called when the answer about a reward was lost. The new list shows whether it was paid, and collecting can go on.</summary>
    void SeeWhatWasPaid()
    {
        last = default;
        Ask();
    }

    void Ask() => status.On_rq_mission_status(group);

    void Refresh()
    {
        FillList();
        all.Usable = Next != null;
    }

    void CollectAll()
    {
        if (IsBusy || enableAutoReward) return;
        enableAutoReward = true;
        last = default;
        CollectNext();
    }

    void CollectNext()
    {
        if (!enableAutoReward) return;
        var next = Next;
        enableAutoReward = next is { } found && found != last;
        if (!enableAutoReward) return;
        last = next!.Value;
        // Without videos a single reward is always doubled, so those that are collected together have to be as well.
        if (ViewAdsManager.ShowsVideos) collecting.On_rq_collect_mission_reward(last.Mission);
        else collecting.On_rq_collect_mission_reward_twice(last.Mission);
    }
}

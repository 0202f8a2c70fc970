namespace Felthaven.Game.Missions;

/// <summary>What there is to do today. A video doubles a reward; all that wait can be taken at once, one after the other.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/DailyMission/DailyMissionPopup")]
sealed partial class DailyMissionPopupController : PopupController
{
    const int Group = (int)BS_DATA.MISSION_GROUP_TYPE.MISSION_DAILY;
    const int ListHeight = 534, Step = 90;

    readonly MenuButton all = new("62004094", ButtonKind.Collect) { Width = 232, At = new(372f, 267f) };
    readonly Grid list = new(DailyMissionRow.RowWidth, Step, perLine: 1);
    readonly ScrollArea area;

    /// <summary>Takes one after the other, until none waits.</summary>
    bool enableAutoReward;

    /// <summary>A reward is on its way or being shown.</summary>
    bool isCollecting;

    public DailyMissionPopupController()
    {
        all.Clicked = CollectAll;
        area = new ScrollArea(DailyMissionRow.RowWidth + 24, ListHeight) { At = new(0f, -50f), Children = [list] };
        Window =
        [
            new PopUpPlane(1056, 664),
            new Label("", Letters.Title.OnChalk()) { Key = "70100012", Pivot = Pivot.Left, At = new(-488f, 268f) },
            all,
            new IconButton("icon_close") { Name = "Close", At = new(524f, 326f), Clicked = HideView },
            area,
        ];
    }

    static MissionModel Data => MissionModel.Instant;

    protected override void InitData()
    {
        enableAutoReward = isCollecting = false;
        Refresh();
        area.View.ToStart();
        Ask();
    }

    protected override void ResetData() => enableAutoReward = false;

    [Hears(nameof(ReferenceManager.OpenDailyMissionPopup))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.OpenDailyMissionDataSet))]
    void OnStatus(rs_mission_status _)
    {
        if (!IsActive) return;
        Refresh();
        if (!isCollecting) CollectNext();
    }

    /// <summary>What was shown is out of date, for instance since midnight.</summary>
    [Hears]
    void OnRefusal(rs_collect_mission_reward answer)
    {
        if (answer.result == 0 || !isCollecting) return;
        enableAutoReward = false;
        GoOn();
    }

    [Hears(nameof(ReferenceManager.OpenDailyMissionReward))]
    void OnReward(rs_reward_item_list reward)
    {
        isCollecting = true;
        string title = Texts.Get("64000000");
        bool isMoney = reward.itemType is [(int)ServerRewardItemType.Money, ..];
        ObtainCashFullPopupModel.Instant.CashAmount = isMoney ? reward.itemAmount[0] : 0;
        Action<string, Action?>? open = (isMoney ? (ServerMoneyType)reward.itemIndex[0] : default) switch
        {
            ServerMoneyType.Gold => ReferenceManager.ShowObtainGoldFXPopup,
            ServerMoneyType.Diamond => ReferenceManager.ShowObtainCashFXPopup,
            ServerMoneyType.Crystal => ReferenceManager.ShowObtainCrystalFXPopup,
            _ => null,
        };
        if (open != null) open(title, GoOn);
        else GoOn();
    }

    void GoOn()
    {
        isCollecting = false;
        Ask();
    }

    static void Ask() => NetworkSession.Instant.On_rq_mission_status(Group);

    void Refresh()
    {
        DailyMission[] missions = [.. Data.DailyMissions];
        list.Fill(missions, mission =>
        {
            DailyMissionRow row = new() { Collected = CollectTwice };
            row.Set(mission);
            return row;
        });
        all.Usable = missions.Any(static mission => mission.IsWaiting);
    }

    void CollectAll()
    {
        enableAutoReward = true;
        CollectNext();
    }

    void CollectNext()
    {
        if (!enableAutoReward) return;
        DailyMission next = Data.DailyMissions.FirstOrDefault(static mission => mission.IsWaiting);
        enableAutoReward = isCollecting = next.Table != null;
        if (isCollecting) NetworkSession.Instant.On_rq_collect_mission_reward(next.Table!.index);
    }

    void CollectTwice(DailyMission mission)
    {
        if (isCollecting) return;
        UIButtonX.current!.TempDisable();
        Data.AdVideoTwiceIndex = mission.Table.index;
        ViewAdsManager.Instant.ShowRewardedAd(RewardZone.DailyMission);
    }
}

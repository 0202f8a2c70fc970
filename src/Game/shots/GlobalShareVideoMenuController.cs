namespace Felthaven.Game.Shots;

/// <summary>Recorded shots: the best of the last round, what others share, and what the player keeps.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/GlobalShareVideoMenu")]
sealed partial class GlobalShareVideoMenuController : ComponentMenuController
{
    public const byte BestShots = 0, SharedShotList = 1, MyShots = 2;

    const float RowAt = 238f;

    static readonly string[] titles = [Say.BestShots, Say.SharedShots, Say.MyShots];

    readonly ServerCall<rs_shot_clip_info> asking;
    readonly Tabs categories = new(titles) { Name = "Categories", Pivot = Pivot.Left, At = new(-608f, RowAt) };
    readonly Tabs groups = new(Say.All, Say.Friends, Say.Club, Say.Area) { Name = "Groups", Pivot = Pivot.Right, At = new(608f, RowAt) };
    readonly SharedShotsPage others = new();
    readonly MyShotsPage own = new();
    readonly BadgeBubble ShotThumbInfo = new();

    public GlobalShareVideoMenuController()
    {
        asking = new(this);
        categories.Chosen = OnClickCategoryButton;
        groups.Chosen = OnClickGroup;
        Window = [others, own, ShotThumbInfo];
        Row = [categories, groups];
    }

    static GlobalGameData Chosen => GlobalGameData.Instant;

    static SharedShots Model => SharedShots.Instant;

    /// <summary>Called when the player has watched a shot. Opens its list again, and asks whether to share or like the shot.</summary>
    public static void ComeBack()
    {
        ReferenceManager.ShowGlobalShareShotVideoMenu();
        if (Chosen.videoPlayMenuMode == MyShots)
        {
            if (Model.glbalSelectMyShotMetaData.bIsShare && NetworkSession.isConnected)
                ReferenceManager.ShowGlobalMyShotClipSavePopup(Model.glbalSelectMyShotMetaData);
            return;
        }

        // Players can't like their own shots.
        if (Model.Watched is not { } shot || NetData.Instant.isMySerialID(shot.Player)) return;
        SharedShots.ForgetOldLikes();
        if (SharedShots.IsLiked(shot.Serial)) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ShotLikedBefore));
        else if (Chosen.videoPlayMenuMode == BestShots) ReferenceManager.ShowBestShotVideoLikePopup();
        else ReferenceManager.ShowShareShotVideoLikePopup();
    }

    [Hears(nameof(ReferenceManager.OpenGlobalShareShotVideoMenu))] void Open() => ShowView();

    protected override void InitData()
    {
        Title = titles[Chosen.videoPlayMenuMode];
        asking.On_rq_shot_clip_info();
        // Setting an index calls the handler as if the player had pressed the tab, but here the tabs only show what was chosen before.
        (categories.Chosen, groups.Chosen) = (null, null);
        (categories.Index, groups.Index) = (Chosen.videoPlayMenuMode, Chosen.videoShareMenuTapMode);
        (categories.Chosen, groups.Chosen) = (OnClickCategoryButton, OnClickGroup);
        ShowCategory();
    }

    protected override void ResetData()
    {
        own.TakeNames();
        ShotThumbInfo.ForceClose();
    }

    /// <summary>
    /// The menu begins with the best shots when it is opened again. Not called when the player leaves to watch a shot, so that they come
    /// back to the same list.
    /// </summary>
    protected override void AfterMoveOut() =>
        (Chosen.videoPlayMenuMode, Chosen.videoGameMode, Chosen.videoShareMenuTapMode) = (BestShots, 0, 0);

    void ShowCategory()
    {
        byte category = Chosen.videoPlayMenuMode;
        (others.On, own.On, groups.On) = (category != MyShots, category == MyShots, category == SharedShotList);
        if (category == MyShots) own.Open();
        else others.Open(category == BestShots);
    }

    void OnClickCategoryButton(int category)
    {
        if (own.On) own.TakeNames();
        ShotThumbInfo.ForceClose();
        (Chosen.videoPlayMenuMode, Chosen.videoGameMode, Chosen.videoShareMenuTapMode) = ((byte)category, 0, 0);
        groups.Index = 0;
        ComponentVP.Instant?.TitleLabel.Text = Texts.Get(titles[category]);
        ShowCategory();
    }

    void OnClickGroup(int group)
    {
        // The player has changed the category, which resets the group and asks for the list itself.
        if (group == Chosen.videoShareMenuTapMode) return;
        Chosen.videoShareMenuTapMode = (byte)group;
        ShotThumbInfo.ForceClose();
        ShowCategory();
    }

    [Hears(nameof(ReferenceManager.OpenShotThumbInfo))]
    void Explain(SceneObject badge, BS_BESTSHOT_THUMB data) => ShotThumbInfo.Set(badge, data);

    [Hears(nameof(ReferenceManager.CloseShotThumbInfo))] void ExplainNoMore() => ShotThumbInfo.ForceClose();

    [Hears] void OnPoints(rs_shot_clip_info message) => others.ShowPoints();

    /// <summary>With a new week begins a new round, so that lists and points are out of date.</summary>
    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (!IsActive) return;
        asking.On_rq_shot_clip_info();
        if (own.On) SharedShots.RequestMyClips();
        else others.Renew();
    }

    [Hears(nameof(ReferenceManager.GlobalMyShotClipInfo))] void OnOwnShots() => own.ShowStates();

    [Hears(nameof(ReferenceManager.OpenGlobalRsBestShotListSave))]
    void ShowBest(rs_best_shot_list list)
    {
        if (IsActive && Chosen.videoPlayMenuMode == BestShots) others.Show(list);
    }

    /// <summary>A long list comes in two pages. It is shown only when it is whole.</summary>
    [Hears(nameof(ReferenceManager.OpenGlobalRsShareShotListSave))]
    void ShowShared(rs_share_shot_list page)
    {
        if (!IsActive || Chosen.videoPlayMenuMode != SharedShotList) return;
        if (Model.IsListComplete || page.clipSerial.Count == 0) others.Show(Model.save_rs_share_shot_list);
        else if (page.start == 0) others.AskForRest();
    }

    [Hears(nameof(ReferenceManager.OpenGlobalRsPlayShareShotSave))]
    void Play(rs_play_share_shot message)
    {
        if (!IsActive) return;
        if (SharedRecord.Read(message.metaData) is not { } shot)
        {
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThisShotIsntThereAnyMore));
            return;
        }

        others.KeepPlace();
        VideoReplay.Watch(shot);
    }

    /// <summary>Shows the rewards for sharing one after the other.</summary>
    [Hears(nameof(ReferenceManager.ReceivedShareShotReward))]
    void ShowRewards()
    {
        if (!Model.shareShotRewardReady) return;
        Queue<ObtainCashData> rewards = new(ObtainCashFullPopupModel.Instant.shareRewardData);
        ShowNext();

        void ShowNext()
        {
            if (rewards.TryDequeue(out ObtainCashData reward))
                ReferenceManager.ShowObtainShareRewardPopup(reward.Title, reward.ItemType, reward.Amount, ShowNext);
        }
    }
}

/*
 * Declares the delegates behind the hub's events for pop-ups. A pop-up that needs data gets it as
 * arguments of the event, often a whole server message; one without parameters has to find its
 * data elsewhere. Opening and closing are separate events, and only a few pop-ups have a closing
 * one here. Some functions share a name and differ just in their parameters, so the arguments at
 * the call decide which event is raised.
 */
namespace Felthaven.Game.Ui.Navigation;

/// <summary>Events for pop-ups.</summary>
public static partial class ReferenceManager
{
    // Profile, ranking, leagues and levels
    public delegate void _OpenProfilePopup();
    [Unheard] public delegate void _OpenLikePopup();
    public delegate void _OpenLastWeekRankPopup();
    public delegate void _CloseLastWeekRankPopup();
    public delegate void _OpenLeagueInformationPopup();
    public delegate void _OpenOtherLeagueInformationPopup();
    public delegate void _OpenLeagueRewardPopup();
    public delegate void _OpenSeasonNewPopup();
    public delegate void _OpenSeasonEndPopup();
    public delegate void _OpenDailyRewardPopup();
    public delegate void _OpenFriendReversePopup();
    public delegate void _OpenChampionRankPopup();
    public delegate void _OpenChampionLastRankPopup();
    public delegate void _OpenLevelUpPopup();
    public delegate void _OpenLevelUpRewardPopup();
    public delegate void _OpenFriendAreaSelectPopup();

    // Cues and cards
    public delegate void _OpenCueInfoPopup();
    public delegate void _OpenCueDetailPopup();
    public delegate void _OpenCueDetailPopupInside();
    /// <summary>
    /// The function's name, ShowCueDetaiFromUpgradeMenu, is spelled as in the string, like
    /// ShowCueDetaiFromCueData for the menu.
    /// </summary>
    [HubEvent(Raiser = "ShowCueDetaiFromUpgradeMenu"), Unheard] public delegate void _OpenCueDetailFromUpgradeMenu();
    [Unheard] public delegate void _OpenCuePartUpgradePopup();
    [Unheard] public delegate void _OpenCueUpgradeFXPopup();
    [Unheard] public delegate void _OpenCueDisassemblePopup();
    [Unheard] public delegate void _OpenCueDeconstructPopup();
    [Unheard] public delegate void _OpenCuePieceInfoPopup();
    [Unheard] public delegate void _OpenCueNotEnoughPopup();
    [Unheard] public delegate void _OpenCueGradePopup();
    [Unheard] public delegate void _OpenUpgradeCardInfoPopup();
    public delegate void _OpenNoticeNewCuePopup();
    public delegate void _OpenNoticeTrialCuePopup();
    [Unheard] public delegate void _OpenEarnCuePopup();
    public delegate void _OpenCharSetInfoPopup();
    /// <summary>
    /// Makes an overload beside the function of _OpenCueGradePopup: ShowCueGradePopup() raises that
    /// event, and ShowCueGradePopup(cue) raises this one. A pop-up that is to open with and without
    /// a cue must handle both.
    /// </summary>
    [HubEvent(Raiser = "ShowCueGradePopup"), Unheard] public delegate void _OpenCueGradePopup_withData(CueData data);
    public delegate void _OpenCharInfoPopup(CharacterData_Global data);

    // Goods and rewards
    [Unheard] public delegate void _OpenObtainItemFXPopup();
    public delegate void _OpenObtainChestFXPopup();
    [Unheard] public delegate void _OpenChestRewardPopup();
    public delegate void _OpenSingleMissionRewardPopup();
    /// <summary>
    /// A lazy sequence runs when a handler goes through it, not when the event is raised, and runs
    /// again for each further pass. Pass a finished list if the source may change meanwhile or if
    /// its items are costly to make.
    /// </summary>
    public delegate void _OpenCollectedRewardsPopup(string title, IEnumerable<ObtainedItem> rewards);
    public delegate void _OpenFreeMoneyPopup();
    public delegate void _OpenEarnMoneyPopup();
    public delegate void _OpenCashShopPopup();
    public delegate void _OpenCoinShopPopup();
    public delegate void _OpenCrystalShopPopup();
    public delegate void _OpenEventPurchasePopup();
    [Unheard] public delegate void _OpenEventAllInPopup();
    [Unheard] public delegate void _CloseEventAllInPopup();
    [Unheard] public delegate void _OpenEventAllInMoneyPopup();
    [Unheard] public delegate void _OpenEventBoostPopup();
    public delegate void _OpenShopDetailPopup();
    public delegate void _OpenChatPackOrderPopup();
    public delegate void _OpenSlotCoinHintPopup();
    public delegate void _OpenSlotInfoPopup(SlotMachineInfo info);
    /// <summary>
    /// The table must be supplied at the call, so a button can't take the function as it is. The
    /// event that closes this pop-up, CloseComboModePopup, carries nothing.
    /// </summary>
    public delegate void _OpenComboModePopup(BS_GAMETABLE table);

    // Registration, guide, notices, and what belongs to the lobby
    public delegate void _OpenNicknameRegisterPopup();
    public delegate void _OpenClubEmblemRegisterPopup();
    [Unheard] public delegate void _OpenClubFlagRegisterPopup();
    public delegate void _OpenFriendRegisterPopup();
    public delegate void _OpenCouponRegisterPopup();
    [Unheard] public delegate void _OpenHiLoInformationPopup();
    public delegate void _OpenEventPopup();
    [Unheard] public delegate void _OpenTutorialPopup();
    public delegate void _OpenHintPopup();
    public delegate void _OpenMultiEventPagePopup();
    public delegate void _OpenSingleEventPagePopup();
    public delegate void _OpenTermsPopup();
    public delegate void _OpenGuideMenuPopup();
    public delegate void _OpenGuidePagePopup();
    public delegate void _OpenGuideRewardPagePopup();
    public delegate void _OpenSendToSingleMissionPopup();
    [Unheard] public delegate void _OpenShareLinkPopup();
    [Unheard] public delegate void _OpenBoastMenu(bool fromMatchWin);
    public delegate void _OpenAttendancePopup();
    [Unheard] public delegate void _OpenCrossBannerPopup();
    public delegate void _OpenExitPopup();
    public delegate void _OpenDailyMissionPopup();
    public delegate void _OpenComboModeInfoPopup();
    /// <summary>
    /// Name changes the event only, not the delegate: handlers write CloseComboModePopup, which
    /// matches OpenComboModePopup, while the delegate type keeps its own spelling.
    /// </summary>
    [HubEvent(Name = "CloseComboModePopup")] public delegate void _CloseComboMedePopup();
    [Unheard] public delegate void _OpenKakaotalkSharePopup(FacebookPlatform.PostType messageType);
    public delegate void _OpenKakaoStorySharePopup(FacebookPlatform.PostType messageType);
    /// <summary>
    /// The second way to the guide's pages. ShowGuidePagePopup() raises OpenGuidePagePopup, and
    /// ShowGuidePagePopup(3) raises OpenGuidePagePopupIndex with index 3. The two events have
    /// separate handlers, so a change to one way of opening doesn't reach the other.
    /// </summary>
    [HubEvent(Raiser = "ShowGuidePagePopup")] public delegate void _OpenGuidePagePopupIndex(int index);
    public delegate void _OpenGuideRewardResult(rs_complete_user_guide data);

    // Clubs
    public delegate void _OpenClubLeagueInfoPopup();
    [Unheard] public delegate void _OpenClubLeagueInfoPopupFromClubBattle();
    public delegate void _OpenClubRBPopup();
    public delegate void _OpenClubRBInfoPopup();
    public delegate void _OpenClubRBClubInfoPopup();
    /// <summary>
    /// The spelling Ballte goes into the names of the event and its function, here and in the next
    /// delegate, so correcting it means changing handlers and callers too.
    /// </summary>
    public delegate void _OpenClubRoomBallteNoticePopup();
    public delegate void _OpenClubRoomBallteRewardPopup();
    /// <summary>
    /// One event serves both cases, and the flag tells them apart. The club menus instead use a
    /// separate event for each origin.
    /// </summary>
    public delegate void _OpenClubNameRegisterPopup(bool isCreationMenu);
    public delegate void _OpenClubChat();
    public delegate void _OpenClubInfoPopup(ClubData clubData);

    // Missions
    [HubEvent(Raiser = "ShowOpenLevelMissionDataSet")] public delegate void _OpenLevelMissionDataSet(rs_mission_status data);
    public delegate void _OpenLevelUpMissionReward(rs_reward_item_list data);
    [HubEvent(Raiser = "ShowOpenDailyMissionDataSet")] public delegate void _OpenDailyMissionDataSet(rs_mission_status data);
    public delegate void _OpenDailyMissionReward(rs_reward_item_list data);

    // Videos of shots
    [Unheard] public delegate void _OpenShotClipMenuPopup();
    public delegate void _CloseGlobalMyShotClipSavePopup();
    /// <summary>
    /// Carries no thumb, so a handler must remember for itself what OpenShotThumbInfo gave it if it
    /// needs to know which one is closing.
    /// </summary>
    public delegate void _CloseShotThumbInfo();
    public delegate void _OpenShareShotVideoLikePopup();
    public delegate void _OpenBestShotVideoLikePopup();
    [Unheard] public delegate void _OpenShotClipSavePopup(ShotMetaData data);
    public delegate void _OpenGlobalMyShotClipSavePopup(GlbalSelectMyShotMetaData data);
    /// <summary>
    /// This event and the next two each pass on a different server message. As the types differ,
    /// the compiler refuses a message that is given to the wrong function.
    /// </summary>
    public delegate void _OpenGlobalRsShareShotListSave(rs_share_shot_list data);
    public delegate void _OpenGlobalRsBestShotListSave(rs_best_shot_list data);
    public delegate void _OpenGlobalRsPlayShareShotSave(rs_play_share_shot data);
    public delegate void _OpenShotThumbInfo(SceneObject thumb, BS_BESTSHOT_THUMB data);
}

namespace Felthaven.Game.Ui.Navigation;

/// <summary>Events for something that has happened or changed. Handlers ask the models for details.</summary>
public static partial class ReferenceManager
{
    public delegate void _GameFriendDataReady();
    [HubEvent(Raiser = "MenusAllClosedReady")] public delegate void _MenusAllClosed();
    public delegate void _KakaoFriendDataReady();
    [Unheard] public delegate void _CueData();

    /// <summary>The player has got or lost a cue or pieces of one, or uses another cue.</summary>
    public delegate void _CueChangeData();

    [Unheard] public delegate void _CueRepair();
    [Unheard] public delegate void _TableData();
    [Unheard] public delegate void _TableChangeData();
    [Unheard] public delegate void _AchievementData();
    [Unheard] public delegate void _MyData();
    public delegate void _UserUpdateData();
    [Unheard] public delegate void _OtherUserData();
    [Unheard] public delegate void _ItemPurchaseData();
    [Unheard] public delegate void _UserData();
    [HubEvent(Raiser = "CueDurabilityChanged"), Unheard] public delegate void _CueDurabilityChange();
    public delegate void _MyLeagueData();
    [HubEvent(Raiser = "ProcessedCueEnhanceData"), Unheard] public delegate void _CueEnhanceDataProcessed();
    public delegate void _GachaData();
    public delegate void _PostGachaData();
    public delegate void _CharacterGachaData();
    public delegate void _SalesItemData();
    [HubEvent(Raiser = "NicknameChanged")] public delegate void _NicknameChange();
    [Unheard] public delegate void _SendPostSuccess();
    public delegate void _PostCountUpdate();
    [HubEvent(Raiser = "LobbyAlarmChange")] public delegate void _LobbyAlarmUpdate();
    [HubEvent(Raiser = "UpdateMyEquipmentAlarm"), Unheard] public delegate void _CheckEquipmentAlarm();
    [HubEvent(Raiser = "UpdateBottomGeoAddress"), Unheard] public delegate void _UpdateGeoAddress();
    [HubEvent(Raiser = "StartLockState"), Unheard] public delegate void _LockState();
    [HubEvent(Raiser = "StartIterateAnnouncementQueue")] public delegate void _IterateAnnouncementQueue();
    public delegate void _RaceEventData();

    /// <summary>
    /// The server may answer open menus differently now: a day has begun, and with it perhaps a week or a season, the connection is back
    /// after a break, the player has another friend or one less, or another club, or the club has a new name or emblem. A menu asks again,
    /// and keeps what the player has chosen, typed or scrolled to.
    /// </summary>
    [HubEvent(Raiser = "RenewMenus")] public delegate void _MenusOutdated();

    public delegate void _CharListLoad();
    public delegate void _CharEquip();
    [HubEvent(Raiser = "ReceiveShotClipInfo"), Unheard] public delegate void _ShotClipInfo();
    [HubEvent(Raiser = "ReceiveGlobalMyShotClipInfo")] public delegate void _GlobalMyShotClipInfo();
    [HubEvent(Raiser = "ReceiveShareShotReward")] public delegate void _ReceivedShareShotReward();
    [HubEvent(Raiser = "ChangeCreationClubEmblemList")] public delegate void _ShowCreationClubEmblemList();
    [HubEvent(Raiser = "ChangeCreationClubFlagsList")] public delegate void _ShowCreationClubFlagsList();
    [HubEvent(Raiser = "CallUpdateMaterialData")] public delegate void _UpdateMaterialData();

    // Events that carry the new value
    [HubEvent(Raiser = "StartCheckAttendance")] public delegate void _CheckAttendance(float waitTime);
    [HubEvent(Raiser = "SetMainLobbyBlockInput")] public delegate void _MainLobbyBlockInput(bool active);
    [HubEvent(Raiser = "UpdatePostButton"), Unheard] public delegate void _PostButtonUpdate(bool value);
    [Unheard] public delegate void _NewLevelData(int newLevel);
    [HubEvent(Raiser = "UpdateClubName")] public delegate void _ChangedClubName(string newClubName);
    [HubEvent(Raiser = "UpdateClubEmblem")] public delegate void _ChangedClubEmblem(int newClubEmblem);
    [HubEvent(Raiser = "UpdateClubFlag"), Unheard] public delegate void _ChangedClubFlag(int newClubFlag);
}

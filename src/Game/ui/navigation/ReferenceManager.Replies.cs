/*
 * Declares the delegates behind the events that carry server messages to menus and models. Code
 * that has received a message calls the function and passes the message as the argument, and the
 * handlers get that same argument. This is a second route beside Hears without a name, which picks
 * a handler by the message's type. Here the event's name decides, so one type can serve several
 * events with different meanings, and the caller must choose the right one.
 */
namespace Felthaven.Game.Ui.Navigation;

/// <summary>Events that pass the server's answers on to menus and their models.</summary>
public static partial class ReferenceManager
{
    [Unheard] public delegate void _WeekResultData(rs_rb_confirm_weekresult weekResultData);
    /// <summary>
    /// The function says Result where the event says Reward: ReceivedDailyResultData raises
    /// DailyRewardData.
    /// </summary>
    [HubEvent(Raiser = "ReceivedDailyResultData"), Unheard]
    public delegate void _DailyRewardData(rs_confirm_daily_rank_reward weekResultData);
    [Unheard] public delegate void _LastWeekRankData(rs_rb_weekresult data);
    [Unheard] public delegate void _RankingData(rs_rb_ranklist protocol);
    [Unheard] public delegate void _UpgradePartData(rs_cue_advstat_enhance upgradePartData);
    [Unheard] public delegate void _CueEnhanceData(rs_cue_enhance cueEnhanceData);
    [Unheard] public delegate void _CueUpgradeData(rs_cue_upgrade cueUpgradeData);
    public delegate void _CueDeconstructData(rs_cue_deconstruct cueDeconstructData);
    public delegate void _CuePieceCompleteData(rs_piece_complete cuePieceCompleteData);
    public delegate void _PurchaseItemData(rs_purchase_item purchaseItemData);
    /// <summary>
    /// Cash and gold arrive in the same type, rs_register_attendance, so the compiler can't catch a
    /// mix-up between this event and the next. Only the choice of function tells handlers which one
    /// is meant.
    /// </summary>
    public delegate void _DailyCash(rs_register_attendance dailyCashData);
    public delegate void _DailyGold(rs_register_attendance dailyGoldData);
    [Unheard] public delegate void _MatchRewardItemData(rs_reward_item_list rewardItemData);
    /// <summary>
    /// One of three events with rs_reward_item_list, for matches, quests and single missions. The
    /// caller must know where the reward came from, because the type doesn't show it.
    /// </summary>
    public delegate void _QuestMissionRewardItemData(rs_reward_item_list rewardItemData);
    [Unheard] public delegate void _SingleMissionRewardItemData(rs_reward_item_list rewardItemData);
    public delegate void _MissionStageData(rs_load_mission_stages data);
    public delegate void _StageListData(rs_stage_list data);
    public delegate void _NicknameData(rs_create_nickname nicknameData);
    /// <summary>
    /// Event and function both differ from the usual names: handlers write FriendInvitedData,
    /// callers write ReceivedInvitedFriendData, and only the delegate is called _InvitedFriendData.
    /// </summary>
    [HubEvent(Name = "FriendInvitedData", Raiser = "ReceivedInvitedFriendData")]
    [Unheard] public delegate void _InvitedFriendData(rs_invite_friend_nickname friendNameData);
    [Unheard] public delegate void _DeleteFriendData(rs_remove_friend deleteFriendData);
    [Unheard] public delegate void _FBFriendEndData(rs_facebook_friend_list_end data);
    [Unheard] public delegate void _FriendPvPInviteData(rs_pvp_invite data);
    /// <summary>
    /// Differs from the event above by a single letter, but takes rs_pvp_invited instead of
    /// rs_pvp_invite, so a mix-up doesn't compile.
    /// </summary>
    [Unheard] public delegate void _FriendPvPInvitedData(rs_pvp_invited data);
    [Unheard] public delegate void _InviteLinkData(rs_invite_link data);
    [Unheard] public delegate void _InviteInfoData(rs_invite_info data);
    /// <summary>
    /// CouponResultData is the function, although it reads like an event; the event is
    /// CouponResult. The same holds for CrossPromotionData and CrossPromotion below.
    /// </summary>
    [HubEvent(Raiser = "CouponResultData")] public delegate void _CouponResult(rs_use_coupon data);
    [HubEvent(Raiser = "CrossPromotionData"), Unheard] public delegate void _CrossPromotion(rs_cross_promotion data);
    public delegate void _GachaQueueData(rs_send_chat data);
    [Unheard] public delegate void _EquipInfo(rs_equip_info equipInfo);
    [Unheard] public delegate void _CharEnhanceData(rs_char_enhance charEnhanceData);
    [HubEvent(Raiser = "ReceiveGlobalMyShotClipShared"), Unheard] public delegate void _GlobalMyShotClipShared(rs_shot_clip_share protocol);
    [HubEvent(Raiser = "ReceiveShotClipShared"), Unheard] public delegate void _ShotClipShared(rs_shot_clip_share protocol);

    // Clubs
    [Unheard] public delegate void _GuildListData(rs_guildlist data);
    [Unheard] public delegate void _GuildSearchListData(rs_guild_search_name data);
    /// <summary>
    /// This event and the next two all carry rs_guild_info. A handler of one isn't told of the
    /// others, so the caller's choice decides which part of the game gets the club.
    /// </summary>
    public delegate void _GuildData(rs_guild_info data);
    public delegate void _OtherGuildData(rs_guild_info data);
    public delegate void _SelGuildData(rs_guild_info data);
    [Unheard] public delegate void _GuildMemberData(rs_guild_member_list data);
    [Unheard] public delegate void _GuildMemberDataEnd(rs_guild_member_list_end data);
    [Unheard] public delegate void _GuildHistoryData(rs_guild_history data);
    public delegate void _LeaveGuildData(rs_leave_guild data);
    public delegate void _KickGuildMemberData(rs_kick_guild_member data);
    public delegate void _ChangeGuildMasterData(rs_delegate_master data);
    public delegate void _CreateGuildData(rs_create_guild data);
    public delegate void _JoinGuildData(rs_join_guild data);
    public delegate void _GuildInfoChangeData(rs_guild_change_info data);
    public delegate void _GuildEmblemChangeData(rs_guild_change_emblem data);
    [Unheard] public delegate void _DonateGuildData(rs_donate_guild data);
    public delegate void _InviteGuildData(rs_guild_invite data);
    [Unheard] public delegate void _GuildStatusData(rs_guild_status data);
    /// <summary>
    /// Carries a single chat line rather than a server message. The next event has no argument at
    /// all, so its handlers must fetch the history themselves.
    /// </summary>
    public delegate void _ClubChatLine(GuildChatMessageStruct line);
    public delegate void _ClubChatHistory();
}

namespace Felthaven.Game.Clubs;

/// <summary>The weekly battle for the rooms: who holds them, and how the clubs stand.</summary>
public sealed class ClubRoomBattleModel : MenuModel<ClubRoomBattleModel>
{
    const string NoticeKey = "RoomBattleNotice";
    const long ThreeDays = 3 * 24 * 60 * 60;

    /// <summary>Where downloads tell of the first of these pictures.</summary>
    const int FirstPicture = 30000100;

    DateTime seasonEnd = DateTime.MinValue;

    /// <summary>The battle's menu has asked for the rooms itself.</summary>
    bool isRefresh;

    public ClubRoomBattleModel()
    {
        string[] links = [PAM.Instant.GlobalClubBattleImage1URL, PAM.Instant.GlobalClubBattleImage2URL];
        roomBattleImgData = [.. links.Where(static link => link != "").Select(static (link, i) => new DownloadImgClass(link, FirstPicture + i))];
        foreach (DownloadImgClass picture in roomBattleImgData) NetData.Instant.DownloadPictureLocalCache(picture.URL, picture.Texture, picture.ID);
    }

    /// <summary>What the lobby tells of a season with.</summary>
    public IReadOnlyList<DownloadImgClass> roomBattleImgData { get; }

    /// <summary>Rooms in the server's order.</summary>
    public IReadOnlyList<RoomGuildData> stageGuildList { get; private set; } = [];

    /// <summary>Whose ranking was asked for last. Late answers about others don't count.</summary>
    public int RankedRoom { get; private set; }

    /// <summary>Ranking of the <see cref="RankedRoom"/>.</summary>
    public IReadOnlyList<RoomBattleClubData> clubRankList { get; private set; } = [];

    /// <summary>The player's club in the last ranking that had it.</summary>
    public RoomBattleClubData myClub { get; private set; } = new();

    /// <summary>Holds the room that was asked about last.</summary>
    public RoomBattleClubData currClub { get; private set; } = new();

    /// <summary>Was looked up from the battle's screens.</summary>
    public RoomBattleClubData otherClub { get; private set; } = new();

    /// <summary>The room chosen in the battle's menu.</summary>
    public RoomGuildData currRoomGuildData { get; private set; } = new();

    /// <summary>What the clubs win there this season, from the first place down; nothing for a room without prizes.</summary>
    public IReadOnlyList<RoomBattleRewardData> rewardData { get; private set; } = [];

    /// <summary>A club looked up from the battle's screens is on its way, or shown.</summary>
    public bool receiveCurrClub { get; set; }

    public RoomBattleMenuState menuState { get; private set; }

    /// <summary>Seconds left in the season when the server told them.</summary>
    public long serverRankTime { get; private set; }

    /// <summary>The same now; 0 once it is over.</summary>
    public long clientRankTime => Math.Max(0, (long)ServerTime.Parse2TimeSpan(seasonEnd).TotalSeconds);

    public bool rankTimerStart { get; private set; }

    /// <summary>The lobby should tell of the season.</summary>
    public bool newSeasonNotice { get; set; }

    public event Action? ReceiveRoomRankList;

    public void RequestRoomClubInfo(int stageIndex, RoomBattleMenuState state)
    {
        menuState = state;
        NetworkSession.Instant.On_rq_stage_guild_info(stageIndex);
    }

    /// <param name="stageIndex">The room.</param>
    /// <param name="state">Who will show it.</param>
    /// <param name="asker">The question of a menu that waits for it.</param>
    public void RequestRoomRankList(int stageIndex, RoomBattleMenuState state, IRequestSender? asker = null)
    {
        (menuState, RankedRoom) = (state, stageIndex);
        (asker ?? NetworkSession.Instant).On_rq_stage_guildlist(stageIndex);
    }

    /// <summary>Tells of a club in the pop-up of the battle.</summary>
    public void RequestClub(int serial)
    {
        receiveCurrClub = true;
        NetworkSession.Instant.On_rq_guild_info(serial);
    }

    /// <summary>The house, for a room that the server hasn't told of.</summary>
    public RoomGuildData HolderOf(BS_GAMETABLE room) =>
        stageGuildList.FirstOrDefault(holder => holder.stageIndex == room.index) ?? new RoomGuildData { stageIndex = room.index };

    /// <summary>The dearest room that a club has won, and how many others; without any the one that was asked about. Tables outside the battle have no trophy.</summary>
    public string BestRoomOf(RoomBattleClubData club)
    {
        if (TableUtil.Find<BS_GAMETABLE>(club.stageIndex) is not { } best || club.Trophies == ClubTrophies.None) return "";
        int held = 0;
        foreach (RoomGuildData room in stageGuildList)
        {
            if (room.guildSerial != club.guildSerial || TableUtil.Find<BS_GAMETABLE>(room.stageIndex) is not { trophy_index: > 0 } row) continue;
            held++;
            if (row.game_RoomEntranceMoney > best.game_RoomEntranceMoney) best = row;
        }

        string name = Texts.Get(best.game_RoomName);
        return held < 2 ? name : $"{name} {Texts.Get(Say.PlusSign)} {held - 1}";
    }

    /// <summary>How the clubs stand in a room, and what they win there.</summary>
    public void ChooseRoom(BS_GAMETABLE room, IRequestSender? asker = null)
    {
        currRoomGuildData = HolderOf(room);
        UpdateRoomBattleReward(currRoomGuildData);
        RequestRoomRankList(room.index, RoomBattleMenuState.REWARDMENU, asker);
    }

    /// <summary>Each season pays another kind of prize.</summary>
    public void UpdateRoomBattleReward(RoomGuildData room)
    {
        const int Kinds = 5;
        int prizes = TableUtil.Find<BS_GAMETABLE>(room.stageIndex)?.league_reward_index ?? 0;
        rewardData = TableUtil.Find<BS_GUILD_STAGE_REWARD>(prizes) is not { } row ? []
            : [.. row.rank_Type.Select((_, rank) => row.GetRoomBattleRewardData(rank, room.roundID % Kinds))];
    }

    public void ReceivedStageList(rs_stage_list message) => stageGuildList =
    [
        .. message.stageIndex.Select((room, i) => new RoomGuildData
        {
            stageIndex = room,
            guildSerial = message.guildSerial[i],
            guildName = message.guildName[i],
            guildLocation = message.guildLocation[i] == 0 ? UIDefine.ClubDefaultFlag : message.guildLocation[i],
            guildEmblem = message.guildEmblem[i],
        }),
    ];

    /// <summary>Who holds the rooms now, for the menu that is open.</summary>
    public void RefreshRooms()
    {
        isRefresh = true;
        NetworkSession.Instant.On_rq_guild_stage_list();
    }

    /// <summary>Comes to whoever opens the battle's menu, and opens it. It may come late: who has gone on meanwhile isn't called back.</summary>
    public void ReceivedGuildStageList(rs_guild_stage_list message)
    {
        stageGuildList = [.. message.stageIndex.Select((_, i) => Room(message, i))];
        bool isOpen = UIControllerManager.Find<ClubBattleInfoMenuController>() is { IsActive: true };
        bool isWanted = !isRefresh && UIControllerManager.Find<MainLobbyController>() is { IsActive: true };
        isRefresh = false;
        if (!isOpen && !isWanted) return;
        ReferenceManager.HideMainLobbyMenu();
        ReferenceManager.ShowClubBattleInfoMenu();
    }

    public void ReceivedRoomClubInfo(rs_stage_guild_info message)
    {
        currClub = message.guildSerial == 0 ? House(message.stageIndex) : InRoom(message.stageIndex, message.As<rs_guild_info>());
        receiveCurrClub = true;
        if (menuState == RoomBattleMenuState.RANKPOPUP) ReferenceManager.ShowClubRBPopup();
    }

    public void ReceivedOtherClubInfo(rs_guild_info message)
    {
        int room = menuState == RoomBattleMenuState.REWARDMENU ? currRoomGuildData.stageIndex : currClub.stageIndex;
        otherClub = message.guildSerial == 0 ? new() : InRoom(room, message);
        // Without a pop-up nobody would close it, and the next answer about the player's own club would open one.
        if (otherClub.guildSerial == 0)
        {
            receiveCurrClub = false;
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThisClubDoesntExistAnyMore));
            return;
        }

        ReferenceManager.ShowClubRBClubInfoPopup();
    }

    public void ReceivedRoomClubRanking(rs_stage_guildlist message)
    {
        if (message.stageIndex != RankedRoom) return;
        clubRankList = [.. message.guildSerial.Select((_, i) => Ranked(message, i))];
        myClub = clubRankList.FirstOrDefault(static club => club.isMyClub) ?? myClub;
        ReceiveRoomRankList?.Invoke();
    }

    public void ReceivedBattleTimer(rs_update_timer message)
    {
        serverRankTime = message.time;
        seasonEnd = ServerTime.In(message.time);
        rankTimerStart = true;
    }

    /// <summary>Each season is told of twice: at its beginning, and once in its last three days.</summary>
    public void ReceivedRoomBattleReward(rs_gd_confirm_stage_result message)
    {
        if (message.result == 0 || !PrefsX.HasKey(NoticeKey)) PrefsX.SetBool(NoticeKey, true);
        if (message.result == 0) newSeasonNotice = true;
        if (clientRankTime > ThreeDays) return;
        newSeasonNotice = PrefsX.GetBool(NoticeKey);
        PrefsX.SetBool(NoticeKey, false);
    }

    static RoomGuildData Room(rs_guild_stage_list message, int i) => message.guildSerial[i] == 0
        ? new RoomGuildData
        {
            roundID = message.roundID,
            stageIndex = message.stageIndex[i],
            myGuildRank = message.myGuildRank[i],
            myGuildRankRate = message.myGuildRankRate[i],
        }
        : new RoomGuildData
        {
            roundID = message.roundID,
            stageIndex = message.stageIndex[i],
            guildSerial = message.guildSerial[i],
            guildName = message.guildName[i],
            guildLocation = message.guildLocation[i],
            guildEmblem = message.guildEmblem[i],
            myGuildRank = message.myGuildRank[i],
            myGuildRankRate = message.myGuildRankRate[i],
        };

    static RoomBattleClubData InRoom(int room, rs_guild_info club) => new()
    {
        stageIndex = room,
        guildSerial = club.guildSerial,
        guildName = club.guildName,
        guildDesc = Texts.Told(club.guildDesc),
        guildLevel = club.guildLevel,
        memberCount = club.memberCount,
        memberMaxCount = club.maxMemberCount,
        guildEmblem = club.guildEmblem,
        guildLocation = club.guildLocation,
        leaderSerial = club.leaderSerial,
        totalScore = club.totalScore,
        totalRank = club.totalRank,
        isAutoJoin = club.isAutoJoin != 0,
        isMyClub = NetData.Instant.isMyClubID(club.guildSerial),
        Trophies = ClubTrophies.Of(club.trophyIndex, club.trophyCount, PAM.Instant.isComboMatchRoomEnable),
    };

    static RoomBattleClubData Ranked(rs_stage_guildlist message, int i) => new()
    {
        stageIndex = message.stageIndex,
        guildSerial = message.guildSerial[i],
        guildName = message.name[i],
        guildLevel = message.level[i],
        memberCount = message.membercount[i],
        memberMaxCount = message.maxMembercount[i],
        guildEmblem = message.emblem[i],
        guildLocation = message.location[i],
        totalScore = message.stageScore[i],
        totalRank = message.stageRank[i],
        totalRankRate = message.stageRankRate[i],
        isMyClub = NetData.Instant.isMyClubID(message.guildSerial[i]),
    };

    /// <summary>Stands for whoever holds a room that no club has won. It has won everything.</summary>
    static RoomBattleClubData House(int room) => new()
    {
        stageIndex = room,
        guildName = RoomGuildData.House,
        guildDesc = Texts.Get(Say.ThisRoomIsOursUntil),
        guildLevel = 99,
        guildEmblem = 1,
        guildLocation = UIDefine.ClubDefaultFlag,
        Trophies = ClubTrophies.Every(99, PAM.Instant.isComboMatchRoomEnable),
    };
}

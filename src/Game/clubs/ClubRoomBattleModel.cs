namespace Felthaven.Game.Clubs;

/// <summary>The clubs' weekly battle for the rooms: which club holds each room, and how all clubs rank there.</summary>
public sealed class ClubRoomBattleModel : MenuModel<ClubRoomBattleModel>
{
    const string NoticeKey = "RoomBattleNotice";
    const long ThreeDays = 3 * 24 * 60 * 60;

    /// <summary>Download number of the first picture; the others follow it.</summary>
    const int FirstPicture = 30000100;

    DateTime seasonEnd = DateTime.MinValue;

    readonly ServerCall<rs_guild_stage_list> askingForRooms;
    readonly ServerCall<rs_stage_guild_info> askingForHolder;
    readonly ServerCall<rs_guild_info> askingForClub;

    /// <summary>The club about which the battle's menus have asked last.</summary>
    int wantedClub;

    /// <summary>The room about whose holder the player has asked last.</summary>
    int wantedRoom;

    public ClubRoomBattleModel()
    {
        askingForRooms = new(this) { Opens = OpenBattle };
        askingForHolder = new(this) { Opens = ReferenceManager.ShowClubRBPopup, Fits = info => info.stageIndex == wantedRoom };
        // After a login the player's own club comes first, whatever was asked.
        askingForClub = new(this)
        {
            Opens = OpenClub,
            Fits = info => !NetData.Instant.isFirstMyGuildLoad && (info.guildSerial == 0 || info.guildSerial == wantedClub),
        };
        string[] links = [PAM.Instant.GlobalClubBattleImage1URL, PAM.Instant.GlobalClubBattleImage2URL];
        roomBattleImgData =
        [
            .. links.Where(static link => link != "").Select(static (link, i) => new DownloadImgClass(link, FirstPicture + i)),
        ];
        foreach (DownloadImgClass picture in roomBattleImgData)
            NetData.Instant.DownloadPictureLocalCache(picture.URL, picture.Texture, picture.ID);
    }

    /// <summary>Pictures for the pop-up that announces a season.</summary>
    public IReadOnlyList<DownloadImgClass> roomBattleImgData { get; }

    /// <summary>Rooms in the server's order.</summary>
    public IReadOnlyList<RoomGuildData> stageGuildList { get; private set; } = [];

    /// <summary>The room whose ranking was requested last. Late answers about other rooms are ignored.</summary>
    public int RankedRoom { get; private set; }

    /// <summary>Ranking of the <see cref="RankedRoom"/>.</summary>
    public IReadOnlyList<RoomBattleClubData> clubRankList { get; private set; } = [];

    /// <summary>The player's club, from the last ranking that listed it.</summary>
    public RoomBattleClubData myClub { get; private set; } = new();

    /// <summary>The club that holds the room about which the player asked last.</summary>
    public RoomBattleClubData currClub { get; private set; } = new();

    /// <summary>The club that the player has looked up in the battle's menus.</summary>
    public RoomBattleClubData otherClub { get; private set; } = new();

    /// <summary>The room chosen in the battle's menu.</summary>
    public RoomGuildData currRoomGuildData { get; private set; } = new();

    /// <summary>
    /// What the best clubs of the chosen room win this season, from the first place down; empty for a room without prizes.
    /// </summary>
    public IReadOnlyList<RoomBattleRewardData> rewardData { get; private set; } = [];

    /// <summary>Whether the club that the server is sending is for the battle's menus.</summary>
    public bool receiveCurrClub => NetworkSession.Instant.OpenCalls.HearsAnswerTo(askingForClub);

    public RoomBattleMenuState menuState { get; private set; }

    /// <summary>Seconds that were left in the season when the server last sent them.</summary>
    public long serverRankTime { get; private set; }

    /// <summary>Seconds left in the season now; 0 once it is over.</summary>
    public long clientRankTime => Math.Max(0, (long)ServerTime.Parse2TimeSpan(seasonEnd).TotalSeconds);

    public bool rankTimerStart { get; private set; }

    /// <summary>Whether the lobby still has to announce the season.</summary>
    public bool newSeasonNotice { get; set; }

    public event Action? ReceiveRoomRankList;

    /// <summary>Asks who holds the rooms, which the battle's menu then shows.</summary>
    public void RequestRooms() => askingForRooms.On_rq_guild_stage_list();

    public void RequestRoomClubInfo(int stageIndex, RoomBattleMenuState state)
    {
        (menuState, wantedRoom) = (state, stageIndex);
        askingForHolder.On_rq_stage_guild_info(stageIndex);
    }

    /// <param name="stageIndex">The room.</param>
    /// <param name="state">The menu that will show the ranking.</param>
    /// <param name="asker">Sends the request; null if no menu waits for the answer.</param>
    public void RequestRoomRankList(int stageIndex, RoomBattleMenuState state, IRequestSender? asker = null)
    {
        (menuState, RankedRoom) = (state, stageIndex);
        (asker ?? NetworkSession.Instant).On_rq_stage_guildlist(stageIndex);
    }

    /// <summary>Asks for a club, which the battle's pop-up then shows.</summary>
    public void RequestClub(int serial)
    {
        wantedClub = serial;
        askingForClub.On_rq_guild_info(serial, "");
    }

    /// <summary>
    /// Finds out which club holds the room. Without news from the server it is the house, which holds all rooms that no club has won.
    /// </summary>
    public RoomGuildData HolderOf(BS_GAMETABLE room) =>
        stageGuildList.FirstOrDefault(holder => holder.stageIndex == room.index) ?? new RoomGuildData { stageIndex = room.index };

    /// <summary>
    /// Names the most expensive room among those that the club holds and the one for which it is shown. If the club holds three rooms, "+
    /// 2" follows. Rooms without a trophy aren't part of the battle.
    /// </summary>
    public string BestRoomOf(RoomBattleClubData club)
    {
        if (TableUtil.Find<BS_GAMETABLE>(club.stageIndex) is not { } best || club.Trophies == ClubTrophies.None) return "";
        int held = 0;
        foreach (RoomGuildData room in stageGuildList)
        {
            if (room.guildSerial != club.guildSerial || TableUtil.Find<BS_GAMETABLE>(room.stageIndex) is not { trophy_index: > 0 } row)
                continue;
            held++;
            if (row.game_RoomEntranceMoney > best.game_RoomEntranceMoney) best = row;
        }

        string name = Texts.Get(best.game_RoomName);
        return held < 2 ? name : $"{name} {Texts.Get(Say.PlusSign)} {held - 1}";
    }

    /// <summary>Makes this the current room, with its prizes, and asks for its ranking.</summary>
    public void ChooseRoom(BS_GAMETABLE room, IRequestSender? asker = null)
    {
        currRoomGuildData = HolderOf(room);
        UpdateRoomBattleReward(currRoomGuildData);
        RequestRoomRankList(room.index, RoomBattleMenuState.REWARDMENU, asker);
    }

    /// <summary>Finds the room's prizes, which are of another kind each season.</summary>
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

    /// <summary>Asks again who holds the rooms, for the battle menu that is open.</summary>
    public void RefreshRooms() => NetworkSession.Instant.On_rq_guild_stage_list();

    /// <summary>Also shows the rooms anew if the battle's menu is open.</summary>
    public void ReceivedGuildStageList(rs_guild_stage_list message)
    {
        stageGuildList = [.. message.stageIndex.Select((_, i) => Room(message, i))];
        if (UIControllerManager.Find<ClubBattleInfoMenuController>() is { IsActive: true }) ReferenceManager.ShowClubBattleInfoMenu();
    }

    public void ReceivedRoomClubInfo(rs_stage_guild_info message) =>
        currClub = message.guildSerial == 0 ? House(message.stageIndex) : InRoom(message.stageIndex, message.As<rs_guild_info>());

    public void ReceivedOtherClubInfo(rs_guild_info message)
    {
        int room = menuState == RoomBattleMenuState.REWARDMENU ? currRoomGuildData.stageIndex : currClub.stageIndex;
        otherClub = message.guildSerial == 0 ? new() : InRoom(room, message);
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

    /// <summary>Lets the lobby announce each season when it has begun, and once more in its last three days.</summary>
    public void ReceivedRoomBattleReward(rs_gd_confirm_stage_result message)
    {
        if (message.result == 0 || !PrefsX.HasKey(NoticeKey)) PrefsX.SetBool(NoticeKey, true);
        if (message.result == 0) newSeasonNotice = true;
        if (clientRankTime > ThreeDays) return;
        newSeasonNotice = PrefsX.GetBool(NoticeKey);
        PrefsX.SetBool(NoticeKey, false);
    }

    static void OpenBattle()
    {
        ReferenceManager.HideMainLobbyMenu();
        ReferenceManager.ShowClubBattleInfoMenu();
    }

    void OpenClub()
    {
        if (otherClub.guildSerial == 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThisClubDoesntExistAnyMore));
        else ReferenceManager.ShowClubRBClubInfoPopup();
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
        guildDesc = Texts.Translate(club.guildDesc),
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

    /// <summary>Stands in as the holder of a room that no club has won. It has every trophy.</summary>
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

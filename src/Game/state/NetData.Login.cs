namespace Felthaven.Game.State;

/// <summary>Signing in, from the handshake to the player's data. Screens have their own handlers for it.</summary>
public sealed partial class NetData
{
    const int UpdateNeeded = -1, UpdateShown = -2;

    string maintenanceMessage = "";

    /// <summary>Whether the server has answered the handshake on this connection. Before that, no login can be sent.</summary>
    public bool IsReceiveHandShake { get; private set; }

    /// <summary>
    /// 0 until the server has sent which versions it accepts, 1 if this one is new enough, -1 if it isn't, -2 once the player has been
    /// told.
    /// </summary>
    public int versionState { get; set; }

    /// <summary>Whether the server recommends a newer version.</summary>
    public bool recommendUpgrade { get; private set; }

    /// <summary>There is a newer version, and a place to get it from.</summary>
    public bool CanUpdate => recommendUpgrade && PlayerSetting.GetMarketUrl() != "";

    /// <summary>The server is about to close for maintenance, and the player hasn't been told yet.</summary>
    public bool maintenancePacketReceived { get; private set; }

    /// <summary>Checksum of the tables and texts that this run uses.</summary>
    public uint localCrcPatchValue { get; set; }

    /// <summary>Name of the server that has sent them; "" while the game uses those that came with it.</summary>
    public string DataServer { get; set; } = "";

    public void MaintenancePopup()
    {
        if (ShowLastBox(maintenanceMessage)) maintenancePacketReceived = false;
    }

    /// <summary>Asks the player to update: the server no longer accepts this version.</summary>
    public void UpdateGameApp()
    {
        if (PopupManager.Instant.AddUpdateMsgBoxOk(Update, Texts.Get(Say.ANewVersionIsReadyPlease)) != null) versionState = UpdateShown;

        static void Update()
        {
            Stage.Links.Open(PlayerSetting.GetMarketUrl());
            Stage.Quit();
        }
    }

    /// <summary>Called when the server has newer tables and texts than this run.</summary>
    public static void PatchRefreshNeeded() => ShowLastBox(Texts.Get(Say.ThereIsNewGameDataPlease));

    /// <summary>Called when, after a lost connection, the server turns out to be of another build than the game.</summary>
    public static void ShowOtherBuild() => ShowLastBox(Texts.Get(Say.GameAndServerDontMatch));

    void Login_network_connected(bool connected)
    {
        if (!connected) return;
        IsReceiveHandShake = false;
        NetworkSession.Instant.On_rq_handshake();
        ShopProducts.Instant.CheckInAppItemCode();
    }

    [Hears]
    void Login_rs_handshake(rs_handshake message)
    {
        NetworkSession session = NetworkSession.Instant;
        session.Key.Accept(message.key);
        session.Cipher.SetKey(session.Key.Text);
        IsReceiveHandShake = true;
        versionState = 0;
        session.On_rq_version();
    }

    /// <summary>The message has two versions: the oldest one that the server accepts, then the one that it recommends.</summary>
    [Hears]
    void Login_rs_version(rs_version message)
    {
        versionState = IsAboveOurs(0) ? UpdateNeeded : 1;
        recommendUpgrade = IsAboveOurs(1);

        bool IsAboveOurs(int i) => i < message.clientMajorVer.Count
            && (message.clientMajorVer[i], message.clientMinorVer[i])
                .CompareTo((PlayerSetting.MajorVersion, PlayerSetting.MinorVersion)) > 0;
    }

    [Hears]
    void Login_rs_maintenance(rs_under_maintenance message)
    {
        maintenancePacketReceived = true;
        maintenanceMessage = message.message == "" ? Texts.Get(Say.TheServerIsBeingLookedAfterPlease) : message.message;
    }

    [Hears]
    void Login_rs_regist_account(rs_regist_account message)
    {
        bool isAsked = NetworkSession.Instant.TakesAnswerTo(PROTOCOL.RQ_REGIST_ACCOUNT);
        if (message.result != 1) return;
        // Accounts with another way to sign in are found without stored ids.
        if (GlobalGameData.Instant.loginType != LoginType.Login_Guest) ForgetAccount();
        // Stored ids are replaced only if the game has asked for an account.
        else if (isAsked || !HasAccount)
        {
            // A server that has lost its accounts may give the new one the last player's number, so the login wouldn't notice the change.
            if (GetMySerialID() != 0) ForgetPlayer();
            KeepAccount(message);
        }
        FirebaseManager.Report(Milestone.Registered);
    }

    [Hears]
    void Login_rs_login(rs_login message)
    {
        if (message.result == 1) SignIn(message);
        matchRejoin = null;
    }

    [Hears]
    void Lobby_nickname_created(rs_create_nickname message)
    {
        if (message.result == 1) AccountProfile.account.nickName = GuestName.Of(message.nickName, GetMySerialID());
        ReferenceManager.ReceivedNicknameData(message);
    }

    [Hears]
    void Lobby_invite_friend_nickname(rs_invite_friend_nickname message) => ReferenceManager.ReceivedInvitedFriendData(message);

    void SignIn(rs_login message)
    {
        MoveFormerAccount();
        PlayerSetting.Instant.KeepServer();
        GlobalGameData game = GlobalGameData.Instant;
        // A replay that the player is watching goes on after a reconnect.
        if (!KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.GameScene)) game.videoReplay = false;
        if (GetMySerialID() != 0 && GetMySerialID() != message.userSerial) ForgetPlayer();
        // After each login the server first describes the player's own club. Earlier requests about clubs get no answer any more.
        isFirstMyGuildLoad = true;
        ForgetSelectedClub();
        othersClub = 0;
        TakeAccount(message);
        TakeMoney(message);
        RequestDefaultData();
        // Otherwise the server would lead the player back to a table that was left over a dead connection.
        if (matchInfo.hasLeft) NetworkSession.Instant.On_rq_pvp_leave();
        NetworkSession.Instant.On_rq_pvp_rejoinable_match();
        GooglePlay.SendCurrentLevel();
        FirebaseManager.Report(Milestone.Login);
        if (!game.guest2facebook) return;
        game.guest2facebook = false;
        ForgetAccount();
    }

    /// <summary>Clears everything about the last player, so that none of it shows up for the next one.</summary>
    void ForgetPlayer()
    {
        AccountProfile.Clear();
        UserInfo = new();
        GameFriends.Clear();
        KAppFriends.Clear();
        KAppFriendsRawData.Clear();
        KNoAppFriends.Clear();
        charSkillUseCount.Clear();
        LoginBonusData = default;
        freeCoinsCome = null;
        othersClub = 0;
        QueueChatPackShop = false;
        linkKeyValue = "";
        PostCount = 0;
        ForgetMatch();
        MenuModels.Forget();
    }

    /// <summary>Clears everything about the last player, and what the last server has sent to all its players.</summary>
    public void ForgetServer()
    {
        ForgetPlayer();
        queuedAnnounceData = null;
        queuedGlobalAnnounceDataTexts.Clear();
        queuedLocalAnnounceDataTexts.Clear();
        queuedGlobalAnnounceDataExists = queuedLocalAnnounceDataExists = announcementTimerStart = false;
        pictures = new();
    }

    /// <summary>Address of the drawn face that stands for a player without a picture.</summary>
    public static string PictureOf(long player) => $"{PlayerSetting.Instant.Pictures}{DrawnFaces.Of(player)}.jpg";

    void TakeAccount(rs_login message)
    {
        ProfileAccount account = AccountProfile.account;
        account.serialID = message.userSerial;
        account.nickName = GuestName.Of(message.nickName, message.userSerial);
        if (account.profileURL == "") account.profileURL = PictureOf(message.userSerial);
        account.adminLevel = message.adminLevel;
        account.grade = (byte)message.grade;
        account.lv = message.lv;
        account.lvExp = message.exp;
        account.expStock = message.expStock;
        account.location = message.location;
        account.equippedCueSerial = message.equippedCueSerial;
        LogFile.AccountSerial = account.userID;
    }

    void TakeMoney(rs_login message)
    {
        ProfileMoney money = AccountProfile.money;
        money.Cash = message.cash;
        money.Coin = message.coin;
        money.PVPCoin = message.battleCoin;
        money.Crystal = message.crystal;
        money.SlotCoin = message.slotCoin;
        money.EventMask = message.eventMask;
        // After a reconnect a menu may be open that still shows the old amounts.
        ReferenceManager.ReceivedUserUpdateData();
    }

    static void RequestDefaultData()
    {
        const int Single = 1;
        NetworkSession session = NetworkSession.Instant;
        session.On_rq_load_mission_stages(Single);
        session.On_rq_message_pack_load();
        session.On_rq_cue_load();
        session.On_rq_char_load();
        session.On_rq_box_load();
        session.On_rq_load_event_mission_stage_summary();
        session.On_rq_load_event_mission_stages(Single);
        session.On_rq_consumable_load();
    }

    /// <summary>Shows a box whose button ends the game, and blocks all further boxes. False if it can't be shown now.</summary>
    static bool ShowLastBox(string text)
    {
        PopupManager popups = PopupManager.Instant;
        popups.HideLoadingScreen();
        if (popups.AddMsgBoxOk(Stage.Quit, text, Texts.Get(Say.OkToPrice)) == null) return false;
        popups.BlockCreatePopup = true;
        return true;
    }
}

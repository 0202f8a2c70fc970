namespace Felthaven.Game.Lobby;

/// <summary>
/// The first steps of new players: their country is read from the machine, their name is made up, and their first cue is a gift. They are
/// only asked for a name if the server refuses the made-up one, or if they may name a friend who has invited them.
/// </summary>
public sealed partial class IntroUI : Component
{
    const int UnknownCountry = 209;
    const float LeaveTime = 0.25f;

    readonly NamePanel names = new(isNewcomer: true) { On = false };
    readonly FirstCue gift = new() { On = false };
    bool leaves;

    public IntroUI()
    {
        names.Chosen = OnClickRegisterNickname;
        gift.Taken = OnClickReceiveReward;
        Children = [names, gift];
    }

    /// <summary>Called when the player has taken the gift. The lobby opens as soon as it can.</summary>
    public required Action Finished { get; init; }

    static ProfileAccount Account => NetData.Instant.AccountProfile.account;

    /// <summary>Begins the first steps, or goes on with them after a lost connection.</summary>
    public void Begin()
    {
        On = true;
        NetworkSession session = NetworkSession.Instant;
        if (Account.location == 0) session.On_rq_set_location(FindCountry(PlayerSetting.Instant.GetISOCountryCode()));
        if (names.On || gift.On) return;
        session.On_rq_log_game_step(2);
        if (Account.nickName != "") gift.Show();
        else if (NetData.Instant.DisableInviteNickname) session.On_rq_create_nickname(Nicknames.MakeUp());
        else names.Show(Nicknames.MakeUp());
    }

    protected override void OnCreated() => Listen();

    protected override void OnDestroyed() => StopListening();

    protected override void OnFrame()
    {
        if (!leaves || gift.On || !ResourceManager.Instant.isPreloadFinish) return;
        leaves = false;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        PopupManager.Instant.AddLoadingScreen(blockInput: false);
    }

    static int FindCountry(string code) =>
        TableUtil.All<BS_COUNTRY_TABLE>()
            .LastOrDefault(row => row.FlagName.Equals(code, StringComparison.OrdinalIgnoreCase))?.index ?? UnknownCountry;

    [Hears]
    void Nickname_created(rs_create_nickname message)
    {
        NetworkSession.Instant.On_rq_log_game_step(3);
        if (message.result != 1)
        {
            Nicknames.ShowResult(message.result);
            if (!names.On) names.Show(Nicknames.MakeUp());
        }
        else if (names is { On: true, Recommender: not "" } panel) NetworkSession.Instant.On_rq_register_recommender(panel.Recommender);
        else RegisterSuccess("");
    }

    [Hears]
    void Recommender_sent(rs_register_recommender message)
    {
        if (message.result == 0)
        {
            RegisterSuccess("\n" + Texts.Get(Say.YourFriendGetsAGiftToo));
            return;
        }

        Toast(message.result == 1 ? Say.ThereIsNoPlayer : Say.YouCantChooseThisPlayer);
        names.Recommender = "";
    }

    void RegisterSuccess(string thanks)
    {
        if (names.On) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YourNicknameIsSet) + thanks);
        names.On = false;
        gift.Show();
    }

    void OnClickRegisterNickname() => Nicknames.Ask(names.Nickname);

    void OnClickReceiveReward()
    {
        gift.Leave(LeaveTime);
        Finished();
        leaves = true;
        ResourceManager.Instant.RegisterScheduleWaitTime(ResourceManager.WaitTimeType.UIShowHide, autoDestroy: true);
    }

    static void Toast(string key) => PopupManager.Instant.AddToastMsg(null, Texts.Get(key));
}

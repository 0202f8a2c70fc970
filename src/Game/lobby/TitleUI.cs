using static Felthaven.Game.App.Start.KWSceneManager;

namespace Felthaven.Game.Lobby;

/// <summary>Signs the player in as a guest as soon as there is a server. A button comes when that has failed.</summary>
public sealed partial class TitleUI : Component
{
    const int GuestAccount = 1;

    readonly MenuButton guestButton;
    Routine? signingIn;

    public TitleUI() => Children =
    [
        guestButton = new MenuButton("20000006", ButtonKind.Primary) { At = new(0, -120), Clicked = OnGuestLogin, On = false },
    ];

    /// <summary>Null outside the title.</summary>
    public static TitleUI? Instant { get; private set; }

    [Scene(nameof(SceneType.TitleScene))]
    public static SceneObject Build() => new("Title") { Children = [OpeningPicture.Build(new TitleUI())] };

    public void OnGuestLogin()
    {
        guestButton.On = false;
        GlobalGameData.Instant.loginType = LoginType.Login_Guest;
        NetworkSession session = NetworkSession.Instant;
        session.On_rq_device_info();
        session.On_rq_device_resolution(Screen.Width, Screen.Height);
        session.On_rq_log_game_step(1);
    }

    /// <summary>The player says when to try again.</summary>
    public void ResetLogInProcess() => guestButton.On = true;

    protected override void OnCreated() => Instant = this;

    protected override void OnStart()
    {
        Listen();
        NetworkSession.Instant.EventConnected += Network_Connected;
        if (NetworkSession.isConnected) Network_Connected(true);
    }

    protected override void OnDestroyed()
    {
        Instant = null;
        StopListening();
        if (NetworkSession.Verify) NetworkSession.Instant.EventConnected -= Network_Connected;
    }

    void Network_Connected(bool connected)
    {
        signingIn?.Stop();
        if (connected) signingIn = Run(SignIn());
    }

    IEnumerator<Wait> SignIn()
    {
        yield return Wait.Until(() => NetData.Instant.IsReceiveHandShake);
        GlobalGameData game = GlobalGameData.Instant;
        if (game.kakaoLogOut) ResetLogInProcess();
        else OnGuestLogin();
        game.kakaoLogOut = false;
    }

    /// <summary>A machine that has played here before gets its account back, even if it has lost the ids.</summary>
    [Hears]
    void Login_rs_device_info(rs_device_info message)
    {
        bool isKnown = message is { result: 1, accountType: GuestAccount };
        if (NetData.Instant.HasAccount || !isKnown) AppInstance.SignIn();
        else NetworkSession.Instant.On_rq_regist_account(recovery: 1);
    }

    [Hears]
    void Login_rs_login(rs_login message)
    {
        if (message.result == 1) KWSceneManager.Instant.ChangeScene(SceneType.LobbyScene2);
    }
}

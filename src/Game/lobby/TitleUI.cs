using System.Globalization;
using static Felthaven.Game.App.Start.KWSceneManager;

namespace Felthaven.Game.Lobby;

/// <summary>Where the player signs in, and reads that the game waits for its server.</summary>
public sealed partial class TitleUI : Component
{
    readonly Harbour harbour;
    readonly MakersSign sign = new() { On = false };
    readonly Label version;
    readonly MenuButton guestButton = new("", ButtonKind.Primary, ButtonSize.Large) { Width = 296, TopLeft = (64, 612), On = false };
    readonly ConnectingNotice connecting = new() { On = false };
    readonly IntroUI intro;
    Routine? signingIn;
    bool isUp = true;
    bool waitsForPlayer;

    TitleUI(Harbour harbour)
    {
        this.harbour = harbour;
        intro = new IntroUI { On = false, Finished = () => connecting.On = true };
        Children =
        [
            sign,
            version = new Label("", TextStyles.Caption with { Colour = 0xC9D3CE })
            {
                Pivot = Pivot.Right,
                At = new(Screen.UnitsWide - 64, -659),
            },
            guestButton, connecting, intro,
        ];
    }

    /// <summary>Null outside the title.</summary>
    public static TitleUI? Instant { get; private set; }

    /// <summary>Whether a new player is taking the first steps, even if the connection is lost.</summary>
    public bool IsNewcomer => intro.On;

    [Scene(nameof(SceneType.TitleScene))]
    public static SceneObject Build()
    {
        Harbour harbour = new(isAwake: KWSceneManager.Instant.PrevScene != SceneType.SplashScene);
        return new("Title") { Children = [new TitleScene(), Harbour.Build(harbour, new TitleUI(harbour))] };
    }

    public void OnGuestLogin()
    {
        ShowSignIn(false);
        connecting.On = !intro.On;
        GlobalGameData.Instant.loginType = LoginType.Login_Guest;
        NetworkSession session = NetworkSession.Instant;
        session.On_rq_device_info();
        session.On_rq_device_resolution(Screen.Width, Screen.Height);
        session.On_rq_log_game_step(1);
    }

    /// <summary>Shows the button to sign in, and waits for the player to press it.</summary>
    public void ResetLogInProcess()
    {
        connecting.On = false;
        ShowSignIn(true);
    }

    /// <summary>Called after the login to an account that is new or hasn't finished its first steps.</summary>
    public void OnNewLoginSuccess()
    {
        connecting.On = version.On = false;
        harbour.IsBehind = true;
        intro.Begin();
    }

    protected override void OnCreated()
    {
        Instant = this;
        guestButton.Clicked = OnGuestLogin;
        version.Text = string.Format(
            CultureInfo.InvariantCulture, Texts.Get(Say.Form.Version), PlayerSetting.MajorVersion, PlayerSetting.MinorVersion, 0);
    }

    protected override void OnStart()
    {
        NetworkSession.Instant.EventConnected += Network_Connected;
        if (KWSceneManager.Instant.PrevScene == SceneType.SplashScene) Arrive();
        if (NetworkSession.isConnected) Network_Connected(true);
        else connecting.On = isUp;
    }

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
        if (ResourceManager.Verify) ResourceManager.Instant.UnRegisterScheduleWaitTime();
        if (NetworkSession.Verify) NetworkSession.Instant.EventConnected -= Network_Connected;
    }

    /// <summary>The moon rises once in a run, when the game is ready.</summary>
    void Arrive()
    {
        isUp = version.On = false;
        sign.On = true;
        sign.Fade();
        harbour.RiseMoon(() =>
        {
            isUp = harbour.IsNamed = version.On = true;
            if (waitsForPlayer) ShowSignIn(true);
            else connecting.On = !NetworkSession.Instant.IsLost;
        });
    }

    void ShowSignIn(bool show)
    {
        waitsForPlayer = show;
        guestButton.On = show && isUp;
        // Players who have an account mustn't think that the button begins a new one.
        guestButton.Text = Texts.Get(NetData.Instant.HasAccount ? Say.PlayOn : Say.PlayAsGuest);
        // Menus are built meanwhile. Longer pauses between them let the button answer at once.
        if (show) ResourceManager.Instant.RegisterScheduleWaitTime(ResourceManager.WaitTimeType.ButtonClick, autoDestroy: false);
        else ResourceManager.Instant.UnRegisterScheduleWaitTime();
    }

    void Network_Connected(bool connected)
    {
        signingIn?.Stop();
        connecting.On = connected && isUp && !intro.On;
        if (!connected) return;
        // The connection may stand before the server answers. Until it does, there is nothing to press.
        ShowSignIn(false);
        signingIn = Run(SignIn());
    }

    IEnumerator<Wait> SignIn()
    {
        yield return Wait.Until(static () => NetData.Instant.IsReceiveHandShake);
        GlobalGameData game = GlobalGameData.Instant;
        // Players who lost the connection in a match or in their first steps needn't press the button again.
        bool goesOn = !game.kakaoLogOut && (game.ingame2reconnect || intro.On);
        game.kakaoLogOut = game.ingame2reconnect = false;
        if (goesOn) OnGuestLogin();
        else ResetLogInProcess();
    }
}

namespace Felthaven.Game.App.Start;

/// <summary>Signs the player in again once a lost line stands, below whatever scene is open. The title does it itself.</summary>
public sealed partial class AppInstance
{
    const int UnknownAccount = 0, BlockedAccount = 11;
    const int GuestAccount = 1;

    Routine? signingIn;
    GenericPopup? accountBox;

    /// <summary>The server doesn't know the ids that it is said to have given us, and is asked whether it knows the machine.</summary>
    bool areIdsRefused;

    /// <summary>The login that fits how the player signs in. Answers lead on from one request to the next.</summary>
    public static void SignIn()
    {
        NetworkSession session = NetworkSession.Instant;
        switch (GlobalGameData.Instant.loginType)
        {
            case LoginType.Login_Kakao: session.On_rq_facebook_verify(); break;
            case LoginType.Login_Apple: session.On_rq_appleid_login(); break;
            case LoginType.Login_Guest: SignInAsGuest(); break;
        }
    }

    static void SignInAsGuest()
    {
        NetData state = NetData.Instant;
        if (state.HasAccount) NetworkSession.Instant.On_rq_uid_login(state.GetEncryptedPublicID(), state.GetEncryptedPrivateID());
        else NetworkSession.Instant.On_rq_regist_account(recovery: 0);
    }

    void Network_Connected(bool connected)
    {
        // WatchLine notices a failed try and tells the player.
        if (!connected) return;
        areIdsRefused = false;
        if (accountBox.IsAlive()) accountBox!.Object.Destroy();
        if (KWSceneManager.Instant.CurrScene is KWSceneManager.SceneType.ApplicationStartScene or KWSceneManager.SceneType.SplashScene)
        {
            PopupManager.Instant.HideLoadingScreen();
            return;
        }

        signingIn?.Stop();
        signingIn = Run(ReLoginProcess());
        Run(CheckWebServer());
    }

    IEnumerator<Wait> ReLoginProcess()
    {
        while (!NetData.Instant.IsReceiveHandShake) yield return Wait.Seconds(0.5f);
        // It may have become a match since the player pressed the button; only the title signs in from there.
        if (isNeedTitleScene()) KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.TitleScene);
        else SignIn();
    }

    [Hears]
    void Login_rs_regist_account(rs_regist_account message)
    {
        if (message.result != 1) AddPopupWork(PopupWorkID.RegistAccountFail);
        else if (GlobalGameData.Instant.loginType == LoginType.Login_Kakao) NetworkSession.Instant.On_rq_facebook_login();
        else SignIn();
    }

    [Hears]
    void Login_rs_facebook_verify(rs_facebook_verify message) =>
        TakeProof(PROTOCOL.RQ_FACEBOOK_VERIFY, message.result, message.accountExist, PopupWorkID.KakaoVerifyFail, NetworkSession.Instant.On_rq_facebook_login);

    [Hears]
    void Login_rs_appleid_verify(rs_appleid_verify message) =>
        TakeProof(PROTOCOL.RQ_APPLEID_VERIFY, message.result, message.accountExist, PopupWorkID.AplleIDVerifyFail, NetworkSession.Instant.On_rq_appleid_login);

    /// <summary>The player has proved an account elsewhere: it leads to theirs here, or takes this guest's over, or begins a new one.</summary>
    void TakeProof(PROTOCOL request, int result, int accountExist, PopupWorkID failure, Action login)
    {
        if (!NetworkSession.Instant.TakesAnswerTo(request)) return;
        if (result != 0) AddPopupWork(failure);
        else if (accountExist > 0) login();
        else
        {
            GlobalGameData.Instant.guest2facebook = NetData.Instant.HasAccount;
            SignInAsGuest();
        }
    }

    [Hears]
    void Login_rs_login(rs_login message)
    {
        PopupManager popups = PopupManager.Instant;
        popups.HideLoadingScreen();
        switch (message.result)
        {
            case 1:
                currReconnectCount = 0;
                // The title may have signed in before. Else the match that has just gone on would be left once more.
                signingIn?.Stop();
                break;
            case BlockedAccount:
                popups.AddMsgBoxOk(Stage.Quit, Texts.Get(Say.ThisAccountIsBlocked), Wording.OK, instantCallback: true);
                popups.BlockCreatePopup = true;
                break;
            case UnknownAccount when GlobalGameData.Instant.loginType == LoginType.Login_Guest && NetData.Instant.HasAccount:
                if (NetData.GiveUpFormerAccount() && NetData.Instant.HasAccount)
                {
                    SignIn();
                    break;
                }

                areIdsRefused = true;
                NetworkSession.Instant.On_rq_device_info();
                break;
            default:
                AddPopupWork(PopupWorkID.LoginFail);
                break;
        }
    }

    /// <summary>
    /// The server says whether an account was made on this machine. It matters where our ids are lost or worth nothing: then the player says
    /// whether to play on with that one.
    /// </summary>
    [Hears]
    void Login_rs_device_info(rs_device_info message)
    {
        bool isKnown = message is { result: 1, accountType: GuestAccount };
        if (areIdsRefused)
        {
            areIdsRefused = false;
            if (isKnown) AskToPlayOn();
            else AskToStartAnew();
        }
        else if (TitleUI.Instant != null)
        {
            if (isKnown && !NetData.Instant.HasAccount) AskToPlayOn();
            else SignIn();
        }
    }

    void AskToPlayOn()
    {
        if (accountBox.IsAlive()) return;
        OpenTitle();
        accountBox = PopupManager.Instant.AddMsgBoxOkCancel(
            static () => NetworkSession.Instant.On_rq_regist_account(recovery: 1),
            static () => NetworkSession.Instant.On_rq_regist_account(recovery: 0),
            Texts.Get(Say.YouHavePlayedHere), Texts.Get(Say.PlayOn), Texts.Get(Say.StartAnew), playEndAnimation: false, instantCallback: true);
    }

    /// <summary>The server has lost its accounts, or isn't the one that gave us ours.</summary>
    void AskToStartAnew()
    {
        if (accountBox.IsAlive()) return;
        OpenTitle();
        accountBox = PopupManager.Instant.AddMsgBoxOkCancel(
            static () => NetworkSession.Instant.On_rq_regist_account(recovery: 0),
            ShowSignIn, Texts.Get(Say.ThisServerDoesntKnowYourAccount), Wording.YES, Wording.NO, playEndAnimation: false);
    }

    static void TellSignInFailed(PopupWorkID id)
    {
        OpenTitle();
        PopupManager.Instant.AddToastMsg(null, Texts.Get(id == PopupWorkID.KakaoVerifyFail ? Say.TheSocialNetworkCouldNotConfirm : Say.SigningInFailedPleaseTryAgain));
        ShowSignIn();
    }

    /// <summary>Without a sign-in nothing in the lobby works. The title then waits for the player instead of trying again by itself.</summary>
    static void OpenTitle()
    {
        if (TitleUI.Instant == null) GlobalGameData.Instant.kakaoLogOut = true;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.TitleScene);
    }

    static void ShowSignIn() => TitleUI.Instant?.ResetLogInProcess();
}

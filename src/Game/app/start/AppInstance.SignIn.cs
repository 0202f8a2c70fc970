namespace Felthaven.Game.App.Start;

/// <summary>Signs the player in again after a lost connection, in the lobby or alone at a table. The title does that itself.</summary>
public sealed partial class AppInstance
{
    const int UnknownAccount = 0, BlockedAccount = 11, DeletedAccount = 12;
    const int GuestAccount = 1;

    Routine? signingIn;
    GenericPopup? accountBox;

    /// <summary>Whether the server has refused the player's stored ids. It is then asked whether it knows the machine.</summary>
    bool areIdsRefused;

    /// <summary>Sends the first request of the player's kind of login. Each answer leads to the next request.</summary>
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
        // WatchConnection notices a failed try and shows a message box.
        if (!connected) return;
        areIdsRefused = false;
        signingIn?.Stop();
        checkingData?.Stop();
        if (accountBox.IsAlive()) accountBox!.Object.Destroy();
        if (KWSceneManager.Instant.CurrScene is KWSceneManager.SceneType.ApplicationStartScene or KWSceneManager.SceneType.SplashScene)
        {
            PopupManager.Instant.HideLoadingScreen();
            return;
        }

        // This isn't the server whose texts and tables the game has. The player wasn't asked, because they hadn't signed in there.
        if (NetData.Instant.DataServer is not "" and var server && server != PlayerSetting.Instant.ServerName)
        {
            BeginAnew();
            return;
        }

        signingIn = Run(ReLoginProcess());
        checkingData = Run(CheckWebServer());
    }

    IEnumerator<Wait> ReLoginProcess()
    {
        while (!NetData.Instant.IsReceiveHandShake) yield return Wait.Seconds(0.5f);
        // The player may have come into a match against others since pressing the button. From there only the title can sign in.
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
        TakeProof(
            PROTOCOL.RQ_FACEBOOK_VERIFY, message.result, message.accountExist, PopupWorkID.KakaoVerifyFail,
            NetworkSession.Instant.On_rq_facebook_login);

    [Hears]
    void Login_rs_appleid_verify(rs_appleid_verify message) =>
        TakeProof(
            PROTOCOL.RQ_APPLEID_VERIFY, message.result, message.accountExist, PopupWorkID.AplleIDVerifyFail,
            NetworkSession.Instant.On_rq_appleid_login);

    /// <summary>
    /// Handles the answer to a login through another service. Signs in to the account that belongs to it; if there is none, the guest's
    /// account is used, or a new one.
    /// </summary>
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
                // The title may have signed in first. The waiting routine would then leave a match that has just gone on.
                signingIn?.Stop();
                break;
            case BlockedAccount:
                popups.AddMsgBoxOk(Stage.Quit, Texts.Get(Say.ThisAccountIsBlocked), Wording.OK, instantCallback: true);
                popups.BlockCreatePopup = true;
                break;
            case DeletedAccount when NetData.IsDeletionAsked:
                // The answer to the deletion was lost.
                NetData.Instant.ForgetDeletedAccount();
                if (TitleUI.Instant == null) Stage.Quit();
                else ShowSignIn();
                break;
            case UnknownAccount or DeletedAccount
                when GlobalGameData.Instant.loginType == LoginType.Login_Guest && NetData.Instant.HasAccount:
                areIdsRefused = true;
                NetworkSession.Instant.On_rq_device_info();
                break;
            default:
                AddPopupWork(PopupWorkID.LoginFail);
                break;
        }
    }

    /// <summary>
    /// Called when the server has answered whether an account was made on this machine. Players whose own ids are missing or refused can go
    /// on with that account.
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
            static () =>
            {
                // A new account takes the old one's place for good, so the back key only leads back to the title.
                if (Keys.WentDown(Key.Escape)) ShowSignIn();
                else NetworkSession.Instant.On_rq_regist_account(recovery: 0);
            },
            Texts.Get(Say.YouHavePlayedHere), Texts.Get(Say.PlayOn), Texts.Get(Say.StartAnew),
            playEndAnimation: false, instantCallback: true);
    }

    /// <summary>Called when the server has lost the player's account.</summary>
    void AskToStartAnew()
    {
        if (accountBox.IsAlive()) return;
        OpenTitle();
        accountBox = PopupManager.Instant.AddMsgBoxOkCancel(
            static () => NetworkSession.Instant.On_rq_regist_account(recovery: 0), ShowSignIn,
            Texts.Get(Say.ThisServerDoesntKnowYourAccount), Wording.YES, Wording.NO, playEndAnimation: false);
        // The question may come in the middle of the game, and Enter would give the old account up.
        accountBox?.IsForClicks = true;
    }

    static void ShowSignInFailed(PopupWorkID id)
    {
        OpenTitle();
        PopupManager.Instant.AddToastMsg(
            null, Texts.Get(id == PopupWorkID.KakaoVerifyFail ? Say.TheSocialNetworkCouldNotConfirm : Say.SigningInFailedPleaseTryAgain));
        ShowSignIn();
    }

    /// <summary>
    /// Opens the title, since nothing in the lobby works without a login. There the player has to press a button to try again.
    /// </summary>
    static void OpenTitle()
    {
        if (TitleUI.Instant == null) GlobalGameData.Instant.kakaoLogOut = true;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.TitleScene);
    }

    static void ShowSignIn() => TitleUI.Instant?.ResetLogInProcess();
}

using Felthaven.Game.Friends.Notices;

namespace Felthaven.Game.Ui.Navigation;

/// <summary>What the back key closes, and how all menus close at once.</summary>
public sealed partial class BackButtonManager
{
    /// <summary>
    /// Closes what was opened last. If nothing is open, asks whether to leave the game, or, during a match, shows the match's menu.
    /// </summary>
    public void CloseLatestUI()
    {
        if (GlobalPopups.Count > 0) GlobalPopups[^1].HideView();
        else if (LobbyScene.Instant != null) LobbySceneBackButtonFlow();
        else if (GameScene.Instant != null) GameSceneBackButtonFlow();
        else if (KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.TitleScene)) ExitPopup();
    }

    /// <summary>Asks whether to leave the game.</summary>
    public void ExitPopup()
    {
        exitPopup = PopupManager.Instant.AddMsgBoxOkCancel(
            Stage.Quit, CancelExitPopup, Texts.Get(Say.LeaveFelthaven), Texts.Get(Say.LeaveMatch),
            Texts.Get(Say.StayInMatch), playEndAnimation: false, instantCallback: true);
        if (exitPopup != null) exitPopup.AcceptButton.Kind = ButtonKind.Danger;
    }

    public void LobbySceneBackButtonFlow()
    {
        bool wentBack = GoBackFrom(ActivePopups) || FriendPopupMenu.Instant is { } notices && notices.HideView()
            || AnswerMessage() || GoBackFrom(ActiveMatchingMenus, ActiveMenus) || CloseScreen();
        isForNextScreen = !wentBack && UIControllerManager.Find<MainLobbyController>() is { IsActive: false };
        if (!wentBack && !isForNextScreen) ReferenceManager.ShowExitPopup();
        Button.Current = null;
    }

    /// <summary>Answers Cuby's message in front of a menu: if the menu closed, the lesson about it would be over.</summary>
    bool AnswerMessage()
    {
        if (ActiveMenus.Count == 0 || LooseMessages is not [.., var message]) return false;
        message.Button.PressByKey();
        return true;
    }

    public void GameSceneBackButtonFlow()
    {
        if (GoBackFrom(ActivePopups, ActiveMenus)) return;
        if (MatchHelper.isVideoReplay()) VideoReplay.Leave();
        else InGameUI.Instant?.GoBack();
    }

    /// <summary>
    /// Closes all menus, so that another one can open in their place: one in each frame, the newest first and the home screen last.
    /// </summary>
    public void CloseAllActive()
    {
        CloseMenuLoop = true;
        Run(CloseAll());
    }

    /// <summary>
    /// Closes all menus like <see cref="CloseAllActive"/>, and then raises MenusAllClosed, so that the missions can open.
    /// </summary>
    public void CloseAllActive1v1()
    {
        EnterFriendMatch1v1 = CloseMenuLoop1v1 = true;
        Run(CloseAll());
    }

    /// <summary>
    /// Called when a scene ends: closes its menus and forgets them. Message boxes stay, because those of the old scene are gone already,
    /// and a newer one may say why it ended.
    /// </summary>
    public void ChangeScene()
    {
        isDirectMoveMenu = ActiveRoomSelectionMenu = ActiveClubBattleMenu = isForNextScreen = false;
        PreviousMenu = null;
        CloseMenus();
        ActivePopups.Clear();
        ActiveMatchingMenus.Clear();
        ActiveMenus.Clear();
    }

    /// <summary>Closes all menus in the same frame, for example before a match's result is shown.</summary>
    public void CloseMenus()
    {
        foreach (Controller menu in ActivePopups.Concat(ActiveMatchingMenus).Concat(ActiveMenus).ToArray()) menu.HideView();
    }

    IEnumerator<Wait> CloseAll()
    {
        // Keeps menus that close from opening the home screen. Reset at the end, because a match that is called off leads back home.
        EnterFriendMatch = true;
        List<Controller> closing = [.. ActiveMenus];
        foreach (GenericPopup question in GlobalPopups.FindAll(static box => box.IsQuestion)) question.HideView();
        while (Newest(ActivePopups, ActiveMatchingMenus, ActiveMenus) is { } menu)
        {
            menu.HideView();
            yield return Wait.Frame;
        }

        // With this exit type, no other menu opens after the room selection.
        ReferenceManager.HideRoomSelectionMenu(ExitType.MatchingMenu);
        ReferenceManager.HideMainLobbyMenu();
        bool isAwaited = CloseMenuLoop1v1;
        CloseMenuLoop = CloseMenuLoop1v1 = false;
        if (isAwaited) ReferenceManager.MenusAllClosedReady();
        // Waits until all menus have moved out, except those that were reopened meanwhile.
        while (closing.Exists(static menu => menu.IsAlive() && menu is { On: true, IsActive: false })) yield return Wait.Frame;
        EnterFriendMatch = false;
    }

    static Controller? Newest(params ReadOnlySpan<List<Controller>> stacks)
    {
        foreach (List<Controller> stack in stacks)
            if (stack.Count > 0) return stack[^1];
        return null;
    }

    static bool GoBackFrom(params ReadOnlySpan<List<Controller>> stacks)
    {
        if (Newest(stacks) is not { } menu) return false;
        menu.GoBack();
        return true;
    }

    /// <summary>
    /// Repeats a back key that was pressed between two screens. If the next screen is the home screen, the key is dropped: there it would
    /// ask whether to leave the game.
    /// </summary>
    void GoBackFromNextScreen()
    {
        if (UIControllerManager.Find<MainLobbyController>() is { IsActive: false }) LobbySceneBackButtonFlow();
        else isForNextScreen = false;
    }

    /// <summary>Closes the room selection or the club battle, which lie below all menus. False if neither is open.</summary>
    bool CloseScreen()
    {
        if (ActiveRoomSelectionMenu) ReferenceManager.HideRoomSelectionMenu(ExitType.MainLobby);
        else if (ActiveClubBattleMenu) ReferenceManager.HideClubBattleMenu();
        else return false;
        return true;
    }
}

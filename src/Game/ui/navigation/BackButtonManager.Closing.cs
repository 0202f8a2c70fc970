using Felthaven.Game.Friends.Notices;

namespace Felthaven.Game.Ui.Navigation;

/// <summary>What the back key closes, and how all menus close at once.</summary>
public sealed partial class BackButtonManager
{
    /// <summary>Closes what was opened last. With nothing open it asks whether to leave the game, or at a table shows its menu.</summary>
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
            Stage.Quit, CancelExitPopup, Texts.Get(Say.LeaveFelthaven), Texts.Get(Say.LeaveMatch), Texts.Get(Say.StayInMatch), playEndAnimation: false, instantCallback: true);
        if (exitPopup != null) exitPopup.AcceptButton.Kind = ButtonKind.Danger;
    }

    public void LobbySceneBackButtonFlow()
    {
        bool wentBack = GoBackFrom(ActivePopups) || FriendPopupMenu.Instant is { } notices && notices.HideView() || GoBackFrom(ActiveMatchingMenus, ActiveMenus) || CloseScreen();
        isForNextScreen = !wentBack && UIControllerManager.Find<MainLobbyController>() is { IsActive: false };
        if (!wentBack && !isForNextScreen) ReferenceManager.ShowExitPopup();
        Button.Current = null;
    }

    public void GameSceneBackButtonFlow()
    {
        if (GoBackFrom(ActivePopups, ActiveMenus)) return;
        if (MatchHelper.isVideoReplay()) VideoReplay.Leave();
        else InGameUI.Instant?.GoBack();
    }

    /// <summary>For a match against a friend: one menu a frame, the newest first, and the home screen last.</summary>
    public void CloseAllActive()
    {
        CloseMenuLoop = true;
        Run(CloseAll());
    }

    /// <summary>The same for a match that begins from a mission; whoever waits for it hears that all have closed.</summary>
    public void CloseAllActive1v1()
    {
        EnterFriendMatch1v1 = CloseMenuLoop1v1 = true;
        Run(CloseAll());
    }

    /// <summary>
    /// The scene ends: its menus close, and nobody remembers them. Boxes stand above all scenes: the old ones have gone when the change was
    /// asked for, the others tell why it came.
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

    /// <summary>At once, for something that everybody has to see.</summary>
    public void CloseMenus()
    {
        foreach (Controller menu in ActivePopups.Concat(ActiveMatchingMenus).Concat(ActiveMenus).ToArray()) menu.HideView();
    }

    IEnumerator<Wait> CloseAll()
    {
        // A menu that has moved out would bring the home screen back. Afterwards it may, should the match be called off.
        EnterFriendMatch = true;
        List<Controller> closing = [.. ActiveMenus];
        foreach (GenericPopup question in GlobalPopups.FindAll(static box => box.IsQuestion)) question.HideView();
        while (Newest(ActivePopups, ActiveMatchingMenus, ActiveMenus) is { } menu)
        {
            menu.HideView();
            yield return Wait.Frame;
        }

        // Nothing follows the rooms.
        ReferenceManager.HideRoomSelectionMenu(ExitType.MatchingMenu);
        ReferenceManager.HideMainLobbyMenu();
        bool tell = CloseMenuLoop1v1;
        CloseMenuLoop = CloseMenuLoop1v1 = false;
        if (tell) ReferenceManager.MenusAllClosedReady();
        // One that has been opened again meanwhile is no longer on its way out.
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

    /// <summary>The next screen has come. From home nobody wants to leave who was on his way there.</summary>
    void GoBackFromNextScreen()
    {
        if (UIControllerManager.Find<MainLobbyController>() is { IsActive: false }) LobbySceneBackButtonFlow();
        else isForNextScreen = false;
    }

    /// <summary>Screens that lie below all menus.</summary>
    bool CloseScreen()
    {
        if (ActiveRoomSelectionMenu) ReferenceManager.HideRoomSelectionMenu(ExitType.MainLobby);
        else if (ActiveClubBattleMenu) ReferenceManager.HideClubBattleMenu();
        else return false;
        return true;
    }
}

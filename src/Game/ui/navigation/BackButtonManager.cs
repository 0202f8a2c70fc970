namespace Felthaven.Game.Ui.Navigation;

/// <summary>
/// Lists all open menus, the newest last, and remembers where they return to. The back key closes the newest, and Enter presses its main
/// button.
/// </summary>
public sealed partial class BackButtonManager : MonoSingleton<BackButtonManager>
{
    /// <summary>
    /// Seconds without a key or a press before Enter is meant for the box or pop-up in front: a player who still writes hasn't read it.
    /// </summary>
    const float Unread = 0.5f;

    Component? front;

    /// <summary>Seconds since another box or pop-up has come to the front, or since the last key or press.</summary>
    float quiet;

    /// <summary>Whether the back key was pressed between two screens, and still has to be handled.</summary>
    bool isForNextScreen;

    public List<GenericPopup> GlobalPopups { get; } = [];

    public List<Controller> ActivePopups { get; } = [];

    public List<Controller> ActiveMatchingMenus { get; } = [];

    public List<Controller> ActiveMenus { get; } = [];

    /// <summary>
    /// Messages that belong to no menu, such as Cuby's in the tutorial, each with the button that Enter presses. The newest is last.
    /// </summary>
    public List<(Component Box, MenuButton Button)> LooseMessages { get; } = [];

    /// <summary>
    /// The newest pop-up or menu, or else the room selection or the home screen; null while the player is between two screens.
    /// </summary>
    public Controller? Foremost => Newest(ActivePopups, ActiveMatchingMenus, ActiveMenus)
        ?? (ActiveRoomSelectionMenu ? UIControllerManager.Find<RoomSelectionMenuController>()
        : UIControllerManager.Find<MainLobbyController>() is { IsActive: true } home ? home : null);

    public bool IsAnythingOpen => GlobalPopups.Count + ActivePopups.Count + ActiveMatchingMenus.Count + ActiveMenus.Count > 0;

    public bool ActiveRoomSelectionMenu { get; set; }

    public bool ActiveClubBattleMenu { get; set; }

    /// <summary>Opens again when the current menu closes.</summary>
    public Controller? PreviousMenu { get; set; }

    /// <summary>Decides where <see cref="PreviousMenu"/> itself will lead back to, once it has opened again.</summary>
    public string ReturnMenuName { get; set; } = "";

    /// <summary>Whether the current menu was opened from another one, to which it leads back.</summary>
    public bool isDirectMoveMenu { get; set; }

    public MenuSwitch PreviousMenuSwitch { get; set; }

    public RoomSelectionType PreviousGameType { get; set; }

    /// <summary>The back key's question whether to leave the game.</summary>
    public GenericPopup? exitPopup { get; set; }

    /// <summary>Whether all menus close because the player goes to the missions.</summary>
    public bool EnterFriendMatch1v1 { get; set; }

    public bool CloseMenuLoop1v1 { get; set; }

    public bool EnterFriendMatch { get; set; }

    public bool CloseMenuLoop { get; set; }

    public void Reset()
    {
        PreviousMenu = null;
        EnterFriendMatch = false;
        ActiveRoomSelectionMenu = false;
    }

    /// <summary>Whether this box or pop-up is in front, and the player has had time to read it.</summary>
    public bool IsRead(Component popup) => popup == front && quiet >= Unread && !Pointer.IgnoresPressesOn(popup.Object);

    /// <summary>Called when the next Enter may be meant for something else than the box in front.</summary>
    public void IgnoreNextKey() => quiet = float.NegativeInfinity;

    public void CancelExitPopup() => exitPopup = null;

    protected override void OnCreated() => Ready();

    protected override void OnFrame()
    {
        if (isForNextScreen) GoBackFromNextScreen();
        if (PopupManager.Instant.InputBlocked) return;
        TextInput? writing = Pointer.Selected?.Get<TextInput>() is { Focused: true } field ? field : null;
        if (Keys.WentDown(Key.Enter) && writing == null) Agree();
        if (!Keys.WentDown(Key.Escape)) return;
        if (Pointer.Selected?.Get<DropDown>() is { IsOpen: true } list)
        {
            list.Close();
            return;
        }

        // While the player types, the key only ends typing, except in a pop-up where nothing has been typed yet: that closes.
        if (writing != null && (ActivePopups.Count == 0 || writing is { Value: not "", IsAllSelected: false })) writing.Focused = false;
        else CloseLatestUI();
    }

    protected override void OnMotion()
    {
        Component? newest = GlobalPopups.Count > 0 ? GlobalPopups[^1]
            : ActivePopups.Count > 0 ? ActivePopups[^1]
            : LooseMessages.Count > 0 ? LooseMessages[^1].Box : null;
        quiet = newest != front || Keys.AnyWentDown || Pointer.Down ? 0f : quiet + Clock.RealDelta;
        front = newest;
    }

    /// <summary>
    /// Presses the main button of the newest box or pop-up, but never a red one, and none that the player hasn't read yet. Closes a pop-up
    /// that is only read.
    /// </summary>
    void Agree()
    {
        if (GlobalPopups is [.., var box]) Press(box, box.MainButton);
        else if (ActivePopups is [.., ClosableController { IsOnlyRead: true } page] && IsRead(page)) page.HideView();
        else if (ActivePopups is [.., var popup]) Press(popup, (popup as ClosableController)?.MainButton);
        else if (LooseMessages is [.., var message]) Press(message.Box, message.Button);

        void Press(Component popup, MenuButton? main)
        {
            if (main is { Kind: not ButtonKind.Danger } && IsRead(popup)) main.PressByKey();
        }
    }
}

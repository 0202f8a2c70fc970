namespace Felthaven.Game.Ui.Navigation;

/// <summary>Knows what is open, the newest last, and where the menus return to. The back key closes the newest.</summary>
public sealed partial class BackButtonManager : MonoSingleton<BackButtonManager>
{
    /// <summary>The back key came between two screens.</summary>
    bool isForNextScreen;

    public List<GenericPopup> GlobalPopups { get; } = [];

    public List<Controller> ActivePopups { get; } = [];

    public List<Controller> ActiveMatchingMenus { get; } = [];

    public List<Controller> ActiveMenus { get; } = [];

    public bool IsAnythingOpen => GlobalPopups.Count + ActivePopups.Count + ActiveMatchingMenus.Count + ActiveMenus.Count > 0;

    public bool ActiveRoomSelectionMenu { get; set; }

    public bool ActiveClubBattleMenu { get; set; }

    /// <summary>Opens again when the present menu closes.</summary>
    public Controller? PreviousMenu { get; set; }

    /// <summary>The same by name, for menus that jump to another one.</summary>
    public string ReturnMenuName { get; set; } = "";

    /// <summary>The present menu was opened from another one.</summary>
    public bool isDirectMoveMenu { get; set; }

    public MenuSwitch PreviousMenuSwitch { get; set; }

    public RoomSelectionType PreviousGameType { get; set; }

    /// <summary>The back key's question whether to leave the game.</summary>
    public GenericPopup? exitPopup { get; set; }

    /// <summary>All menus were closed for a match against a friend.</summary>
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

    public void CancelExitPopup() => exitPopup = null;

    protected override void OnCreated() => Ready();

    protected override void OnFrame()
    {
        if (isForNextScreen) GoBackFromNextScreen();
        if (!Keys.WentDown(Key.Escape) || PopupManager.Instant.InputBlocked) return;
        if (Pointer.Selected?.Get<DropDown>() is { IsOpen: true } list)
        {
            list.Close();
            return;
        }

        // Whoever writes only wants to stop writing. A pop-up in which he has written nothing closes.
        if (Pointer.Selected?.Get<TextInput>() is { Focused: true } text && (ActivePopups.Count == 0 || text is { Value: not "", Marked: false })) text.Focused = false;
        else CloseLatestUI();
    }
}

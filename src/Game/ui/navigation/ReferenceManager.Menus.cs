/*
 * Declares the delegates behind the hub's events for full-screen menus. A menu handles the event,
 * and other code calls the function that raises it; one without parameters can be given to a
 * button as it is, while the others need a lambda that supplies the arguments. Event and function
 * take their names from the delegate unless HubEvent sets them, so renaming a delegate here also
 * changes what menus and callers must write.
 */
namespace Felthaven.Game.Ui.Navigation;

/// <summary>Events for menus that fill the screen.</summary>
public static partial class ReferenceManager
{
    public delegate void _OpenMainLobbyMenu();
    public delegate void _CloseMainLobbyMenu();
    /// <summary>
    /// Shares its raiser's name with _CloseRoomSelectionMenu below, which makes two overloads:
    /// HideRoomSelectionMenu() raises this event, and HideRoomSelectionMenu(exitType) raises the
    /// other. A handler of one doesn't hear the other.
    /// </summary>
    [HubEvent(Raiser = "HideRoomSelectionMenu")] public delegate void _CloseRoomSelectionMenu_roomtype();
    [Unheard] public delegate void _CloseRoomSelectionMenu_CloseMode();
    /// <summary>
    /// The prefix that counts is Open, so the function is ShowClosePvPMenu.
    /// </summary>
    public delegate void _OpenClosePvPMenu();
    public delegate void _CloseMaching1v1();
    public delegate void _OpenMatchingResult();
    public delegate void _OpenSingleModeMenu();
    public delegate void _OpenSingleMissionMenu();
    [Unheard] public delegate void _OpenEventMissionMenu();
    [Unheard] public delegate void _OpenEventMissionMenuStage();
    public delegate void _OpenRankingMenu();
    public delegate void _OpenProfileMenu();
    public delegate void _OpenFriendMenu();
    public delegate void _OpenSendPostMenu();
    public delegate void _OpenReceivePostMenu();
    public delegate void _OpenOptionMenu();
    [Unheard] public delegate void _OpenAchievementMenu();
    [Unheard] public delegate void _OpenMyTrophyMenu();
    [Unheard] public delegate void _OpenRouletteMinigame();
    [Unheard] public delegate void _OpenHiloMinigame();
    public delegate void _OpenSlotMachineMenu();
    public delegate void _CloseSlotMachineMenu();
    [HubEvent(Raiser = "ShowOpenMyCharacterMenu")] public delegate void _OpenMyCharacterMenu();
    public delegate void _OpenGlobalShareShotVideoMenu();
    [Unheard] public delegate void _OpenGlobalMyShotVideoMenu();
    public delegate void _OpenRoomSelectionMenu(RoomSelectionType selectionType, EnterType enterType);
    public delegate void _CloseRoomSelectionMenu(ExitType selectionType);
    [Unheard] public delegate void _OpenSlotMachine(int index);
    /// <summary>
    /// The name begins with neither Open nor Close, so the usual function would be
    /// ReceivedTutorialEnterSingleMission. Callers write EnterSingleMission(stage), but handlers
    /// still name TutorialEnterSingleMission.
    /// </summary>
    [HubEvent(Raiser = "EnterSingleMission")] public delegate void _TutorialEnterSingleMission(int stage);

    // Shop, cues and equipment
    public delegate void _OpenShopMenu();
    [Unheard] public delegate void _OpenMainShopMenu();
    [Unheard] public delegate void _OpenCueShopMenu();
    public delegate void _OpenPvPShopMenu();
    [Unheard] public delegate void _OpenChattingPackShopMenu();
    [Unheard] public delegate void _OpenChattingPackOrderMenu();
    [Unheard] public delegate void _OpenMinigameShopMenu();
    public delegate void _OpenMyCueMenu();
    public delegate void _OpenMyEquipmentMenu();
    public delegate void _CloseMyEquipmentMenu();
    [Unheard] public delegate void _OpenCueDetailMenu();
    [Unheard] public delegate void _OpenCueUpgradeMenu();
    [Unheard] public delegate void _OpenCueCopyMenu();
    [Unheard] public delegate void _CloseCueCopyMenu();
    [Unheard] public delegate void _OpenItemSelectionMenu();
    /// <summary>
    /// Hide and Close stand the other way round here: HideItemSelectionMenu is the event, and
    /// CloseItemSelectionMenu is the function that raises it.
    /// </summary>
    [HubEvent(Raiser = "CloseItemSelectionMenu"), Unheard] public delegate void _HideItemSelectionMenu();
    public delegate void _OpenLibraryMenu();
    [HubEvent(Raiser = "ShowLibraryFamilyCueMenu"), Unheard] public delegate void _OpenLibraryFamilyMenu();
    /// <summary>
    /// Callers must spell the function exactly as in the string, ShowCueDetaiFromCueData, while
    /// handlers name OpenCueDetailFromCueData.
    /// </summary>
    [HubEvent(Raiser = "ShowCueDetaiFromCueData")] public delegate void _OpenCueDetailFromCueData(CueData cueData);

    // Clubs
    public delegate void _OpenClubMenu();
    public delegate void _OpenClubManagementMenu();
    public delegate void _OpenClubCreationMenu();
    /// <summary>
    /// This event and the next two carry no argument, so a handler can tell the origin only by
    /// which of the three was raised.
    /// </summary>
    public delegate void _OpenMyClubMenuFromCreation();
    public delegate void _OpenMyClubMenuFromNoClub();
    public delegate void _OpenMyClubMenuFromManagement();
    [Unheard] public delegate void _OpenClubShop();
    public delegate void _OpenNoClubMenuFromClubManagement();
    public delegate void _OpenNoClubMenuFromMyClub();
    [Unheard] public delegate void _OpenNoClubMenuFromClubShop();
    [Unheard] public delegate void _OpenClubBattleMenu();
    [Unheard] public delegate void _CloseClubBattleMenu();
    public delegate void _OpenClubBattleInfoMenu();
}

/*
 * Follows the trail that BackButtonManager keeps: PreviousMenu and ReturnMenuName decide what
 * opens when a menu closes. The constructor puts two menus into a fresh lobby for each test.
 * Heard, from the base class, tells when the home screen was asked to open, which should happen
 * once the trail is used up.
 */
namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>Which menu opens again when another one closes.</summary>
public sealed class ReturnTests : LobbyTest
{
    readonly Screenful equipment = new() { Name = "MyEquipment" };
    readonly Screenful library = new() { Name = "Library" };

    public ReturnTests() => OpenLobby(equipment, library);

    static BackButtonManager Back => BackButtonManager.Instant;

    [Fact]
    public void From_the_materials_the_way_back_leads_to_the_library_to_the_equipment_and_then_home()
    {
        Open(equipment);
        (Back.PreviousMenu, Back.ReturnMenuName) = (library, "MyMaterialMenu");
        // Closing the equipment uses up PreviousMenu and opens the library; closing that uses up
        // the name and opens the equipment again, now in its detail flow.
        Close(equipment);
        Assert.True(library.IsActive);
        Close(library);
        Assert.True(equipment.IsActive && UIDefine.isEquipmentDetailFlow);
        Assert.Equal(UIDefine.EquipmentDetailFlowType.Equipment_Special, UIDefine.EquipmentDetailFlow);
        Assert.Empty(Heard);
        Close(equipment);
        Assert.Equal(["home"], Heard);
        Assert.True(Back.PreviousMenu == null && Back.ReturnMenuName == "");
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("CharacterInvenMenu", false)]
    [InlineData("", true)]
    public void A_previous_menu_without_a_named_way_back_opens_again_once(string name, bool direct)
    {
        Open(library);
        (Back.PreviousMenu, Back.ReturnMenuName, Back.isDirectMoveMenu) = (equipment, name, direct);
        Close(library);
        Assert.True(equipment.IsActive);
        // The previous menu was used up by the first close, so this one leads home.
        Close(equipment);
        Assert.False(equipment.IsActive);
        Assert.Equal(["home"], Heard);
    }

    [Fact]
    public void A_match_against_a_friend_closes_all_and_the_home_screen_stays_away()
    {
        ReferenceManager.CloseMainLobbyMenu += () => Heard.Add("home closes");
        Open(equipment);
        Open(library);
        Back.CloseAllActive();
        // Right after the call the menu opened last is closing while the one below is still
        // active; both have gone a second later.
        Assert.True(equipment.IsActive && !library.IsActive);
        Run(1);
        Assert.Equal(["home closes"], Heard);
        Assert.Empty(Back.ActiveMenus);
        // If the match is called off, closing the next menu leads home again.
        Open(library);
        Close(library);
        Assert.Equal(["home closes", "home"], Heard);
    }

    static void Open(Controller menu)
    {
        // Longer than the 0.2 seconds such a menu moves, so the next step finds it at rest.
        menu.ShowView();
        Run(0.5);
    }

    static void Close(Controller menu)
    {
        menu.HideView();
        Run(0.5);
    }

    sealed class Screenful : ComponentMenuController;
}

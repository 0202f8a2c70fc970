/*
 * Opens the club's pages for a member, a leader and a player without a club. The commands given to
 * Visit decide which of these the player is, and the same ShowClubMenu then leads to different
 * pages. Pages that build on the club's data go through OpenThen, which shows the club menu first
 * and the page a little later.
 */
namespace Felthaven.Game.Places;

/// <summary>The player's club, and how a player without a club gets one.</summary>
static class ClubPlaces
{
    /// <summary>
    /// Shared by the places where the player is a member; those for a leader add "leadclub all"
    /// after it, when the club has been joined.
    /// </summary>
    static readonly string[] club = ["fill all", "joinclub all Seven Corners", "clubpoints all 840"];

    [Place("club", "the player's club and its members", HasServer = true)]
    public static SceneObject Club() => Visit([.. club, "clubbonus all"], ReferenceManager.ShowClubMenu);

    [Place("club-leader", "the player's club, as its leader sees it", HasServer = true)]
    public static SceneObject Leader() => Visit([.. club, "leadclub all"], ReferenceManager.ShowClubMenu);

    /// <summary>
    /// Founds the club with the game's own request instead of a command, so nobody else is in it.
    /// </summary>
    [Place("club-one", "a club that the player has just founded, without other members", HasServer = true)]
    public static SceneObject ClubOfOne() => Visit(["fill all"], static () =>
    {
        const int Emblem = 1001, Country = 69;
        NetworkSession.Instant.On_rq_create_guild("Lantern Street", "", "", Emblem, Country, 0);
        // By then the server has founded the club.
        UIControllerManager.Instant!.CallLater(ReferenceManager.ShowClubMenu, 0.5f);
    });

    [Place("club-manage", "the club's settings, which only its leader can change", HasServer = true)]
    public static SceneObject Manage() => Visit([.. club, "leadclub all"], static () => OpenThen(ReferenceManager.ShowClubManagementMenu));

    /// <summary>
    /// Without "joinclub" the player has no club, so the club menu offers a search, here with two
    /// invitations.
    /// </summary>
    [Place("club-find", "looking for a club to join", HasServer = true)]
    public static SceneObject Find() =>
        Visit(["fill all", "clubinvites all Cold Chalk", "clubinvites all The Quiet Break"], ReferenceManager.ShowClubMenu);

    /// <summary>
    /// The club menu is opened first, so that the page for founding a club lies on top of it.
    /// </summary>
    [Place("club-found", "founding a club", HasServer = true)]
    public static SceneObject Found() => Visit(["fill all"], static () =>
    {
        ReferenceManager.ShowClubMenu();
        ReferenceManager.ShowClubCreationMenu();
    });

    /// <summary>
    /// The inner lambda reads MyClubData when the page opens, after the delay; read any earlier,
    /// the data might not have arrived.
    /// </summary>
    [Place("club-trophies", "the club's profile with all its trophies", HasServer = true)]
    public static SceneObject Trophies() =>
        Visit(club, static () => OpenThen(static () => ReferenceManager.ShowClubInfoPopup(MyClubMenuModel.Instant.MyClubData)));

    [Place("club-about", "an explanation of what clubs are good for", HasServer = true)]
    public static SceneObject About() => Visit(club, ReferenceManager.ShowClubLeagueInfoPopup);

    [Place("club-emblem", "choosing a new emblem for the club", HasServer = true)]
    public static SceneObject Emblem() =>
        Visit([.. club, "leadclub all"], static () => OpenThen(ReferenceManager.ShowClubEmblemRegisterPopup));

    [Place("club-name", "choosing a new name for the club", HasServer = true)]
    public static SceneObject Rename() => Visit([.. club, "leadclub all"], static () =>
        OpenThen(static () => ReferenceManager.ShowClubNameRegisterPopup(isCreationMenu: false)));

    static SceneObject Visit(string[] commands, Action menu) =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = commands, Then = menu });

    /// <summary>
    /// The delay runs on the club menu's controller, so the menu has to be shown before Find looks
    /// for it.
    /// </summary>
    static void OpenThen(Action page)
    {
        ReferenceManager.ShowClubMenu();
        // The club's data have to be there first.
        UIControllerManager.Find<ClubMenuController>()!.CallLater(page, 0.6f);
    }
}

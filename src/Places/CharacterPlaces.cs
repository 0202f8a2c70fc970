/*
 * Shows the team, the character cards and the collection for a player with a prepared set of
 * characters. Visit joins the shared weeks with a team command and hands both to Arrival; once the
 * lobby is ready, the given action opens the menu. The two collection places go to Arrival
 * directly, since they need cues or message packs instead of characters.
 */
namespace Felthaven.Game.Places;

/// <summary>The team of a player who has been here for some weeks.</summary>
static class CharacterPlaces
{
    /// <summary>
    /// Visit sends these before the team command, so the characters are there when the team is put
    /// together. Entries with 0 as their first number, such as 3207, stand for characters that the
    /// player doesn't own yet.
    /// </summary>
    static readonly string[] weeks =
    [
        "character all 3104 3 0", "character all 3205 4 3", "character all 3300 6 5", "character all 3306 3 7",
        "character all 3100 5 1", "character all 3103 10 0", "character all 3107 1 0", "character all 3203 0 6",
        "character all 3207 0 2", "character all 3303 0 4", "character all 3403 0 11",
    ];

    [Place("characters", "the player's team and all other characters", HasServer = true)]
    public static SceneObject Characters() => Visit("team all 3205 3300 3306", ReferenceManager.ShowOpenMyCharacterMenu);

    /// <summary>
    /// Two characters instead of the three in the other places leave one place in the team free.
    /// </summary>
    [Place("characters-hearts", "the characters of one suit, and a team with a free place", HasServer = true)]
    public static SceneObject Hearts() => Visit("team all 3205 3300", static () =>
    {
        ReferenceManager.ShowOpenMyCharacterMenu();
        // The suit can be chosen only after the menu is shown, because Find has to return its
        // controller.
        UIControllerManager.Find<CharacterMenuController>()!.Suit = CharacterType_Global.HEART;
    });

    [Place("character", "the card of one character", HasServer = true)]
    public static SceneObject Character() => VisitOne(3205);

    [Place("character-missing", "the card of a character that the player doesn't own yet", HasServer = true)]
    public static SceneObject Missing() => VisitOne(3207);

    [Place("character-sets", "the bonuses for characters that belong together", HasServer = true)]
    public static SceneObject Sets() => Visit("team all 3205 3300 3306", static () =>
    {
        ReferenceManager.ShowOpenMyCharacterMenu();
        ReferenceManager.ShowCharSetInfoPopup();
    });

    [Place("collection", "all cues of the game, owned or not", HasServer = true)]
    public static SceneObject Collection() => Arrival.Begin(
        new Arrival { Nickname = "Mika", Commands = ["cue all 1501 4", "cue all 1505 4"], Then = ReferenceManager.ShowLibraryMenu });

    [Place("collection-messages", "all packs of messages, owned or not", HasServer = true)]
    public static SceneObject CollectionMessages() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands = ["pack all 100010", "pack all 100020"],
        Then = static () =>
        {
            // Set before the library opens, so that it starts with the messages instead of the
            // cues.
            BackButtonManager.Instant.PreviousMenuSwitch = MenuSwitch.CharacterShop;
            ReferenceManager.ShowLibraryMenu();
        },
    });

    /// <summary>
    /// The character is looked up when the lobby is ready, since the server's data aren't there
    /// when the place is built. The number should be one from weeks.
    /// </summary>
    static SceneObject VisitOne(int character) => Visit("team all 3205 3300 3306", () =>
    {
        ReferenceManager.ShowOpenMyCharacterMenu();
        ReferenceManager.ShowCharInfoPopup(CharacterModel_Global.Instant.myCharacterData[character]);
    });

    static SceneObject Visit(string team, Action menu) =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = [.. weeks, team], Then = menu });
}

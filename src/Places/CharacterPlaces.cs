namespace Felthaven.Game.Places;

/// <summary>The team of a player who has been here for some weeks.</summary>
static class CharacterPlaces
{
    static readonly string[] weeks =
    [
        "character all 3104 3 0", "character all 3205 4 3", "character all 3300 6 5", "character all 3306 3 7", "character all 3100 5 1", "character all 3103 10 0",
        "character all 3107 1 0", "character all 3203 0 6", "character all 3207 0 2", "character all 3303 0 4", "character all 3403 0 11",
    ];

    [Place("characters", "the team, and everybody who may join it", HasServer = true)]
    public static SceneObject Characters() => Visit("team all 3205 3300 3306", ReferenceManager.ShowOpenMyCharacterMenu);

    [Place("characters-hearts", "... with a free place; seen are those of one suit", HasServer = true)]
    public static SceneObject Hearts() => Visit("team all 3205 3300", static () =>
    {
        ReferenceManager.ShowOpenMyCharacterMenu();
        UIControllerManager.Find<CharacterMenuController>()!.Suit = CharacterType_Global.HEART;
    });

    [Place("character", "one character from near", HasServer = true)]
    public static SceneObject Character() => VisitOne(3205);

    [Place("character-missing", "... who isn't there yet, and waits for others", HasServer = true)]
    public static SceneObject Missing() => VisitOne(3207);

    [Place("character-sets", "what characters gain who belong together", HasServer = true)]
    public static SceneObject Sets() => Visit("team all 3205 3300 3306", static () =>
    {
        ReferenceManager.ShowOpenMyCharacterMenu();
        ReferenceManager.ShowCharSetInfoPopup();
    });

    [Place("collection", "all cues that there are", HasServer = true)]
    public static SceneObject Collection() => Arrival.Begin(new Arrival { Nickname = "Mika", Orders = ["cue all 1501 4", "cue all 1505 4"], Then = ReferenceManager.ShowLibraryMenu });

    [Place("collection-messages", "... and all packs of messages", HasServer = true)]
    public static SceneObject CollectionMessages() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Orders = ["pack all 100010", "pack all 100020"],
        Then = static () =>
        {
            BackButtonManager.Instant.PreviousMenuSwitch = MenuSwitch.CharacterShop;
            ReferenceManager.ShowLibraryMenu();
        },
    });

    static SceneObject VisitOne(int character) => Visit("team all 3205 3300 3306", () =>
    {
        ReferenceManager.ShowOpenMyCharacterMenu();
        ReferenceManager.ShowCharInfoPopup(CharacterModel_Global.Instant.myCharacterData[character]);
    });

    static SceneObject Visit(string team, Action menu) => Arrival.Begin(new Arrival { Nickname = "Mika", Orders = [.. weeks, team], Then = menu });
}

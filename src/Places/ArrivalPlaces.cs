/*
 * Builds the scenes for the screens up to the lobby, and for some pages that open from it. A place
 * with a server fills in an Arrival and hands it to Arrival.Begin, which starts the title scene;
 * the Commands run after the login, and Then runs once the lobby's controllers are ready. A place
 * without a Nickname stops short of the lobby.
 */
namespace Felthaven.Game.Places;

/// <summary>The screens before the lobby, and the lobby itself.</summary>
static class ArrivalPlaces
{
    [Place("title", "the title screen", HasServer = true)]
    public static SceneObject Title() => Arrival.Begin(new Arrival { SignsIn = false });

    /// <summary>
    /// The empty Nickname makes OnLogin send no name, so the new player's first steps follow.
    /// </summary>
    [Place("first-login", "a new player's first cue", HasServer = true)]
    public static SceneObject FirstLogin() => Arrival.Begin(new Arrival());

    /// <summary>
    /// The server's answer to the name is withheld, and a result of 2 is raised in its place.
    /// </summary>
    [Place("first-login-name", "a new player enters a name, since the suggested one was refused", HasServer = true)]
    public static SceneObject FirstLoginName() => Arrival.Begin(new Arrival { IsNameRefused = true });

    [Place("lobby", "the lobby of a player who owns a bit of everything", HasServer = true)]
    public static SceneObject Lobby() => Arrival.Begin(new Arrival { Nickname = "Mika", Commands = ["fill all"] });

    [Place("lobby-new", "the lobby of a new player", HasServer = true)]
    public static SceneObject NewLobby() => Arrival.Begin(new Arrival { Nickname = "Mika" });

    /// <summary>
    /// IsLed keeps Begin from sending "experienced", which it sends for the other arrivals.
    /// </summary>
    [Place("tutorial", "the tutorial", HasServer = true)]
    public static SceneObject Tutorial() => Arrival.Begin(new Arrival { Nickname = "Mika", IsLed = true });

    [Place("terms", "the house rules and the privacy page, opened from the options", HasServer = true)]
    public static SceneObject Terms() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowTermsPopup });

    [Place("nickname", "changing the player's name", HasServer = true)]
    public static SceneObject Nickname() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowNicknameRegisterPopup });

    [Place("daily-missions", "today's missions after three won matches", HasServer = true)]
    public static SceneObject DailyMissions() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = ["missions all 1101 3"], Then = ReferenceManager.ShowDailyMissionPopup });

    /// <summary>
    /// Needs no login, so it builds the page directly and bypasses Arrival.
    /// </summary>
    [Place("agreement", "the house rules and the privacy page that a new player has to accept")]
    public static SceneObject Agreement() => AgreementUI.Build();
}

/*
 * Fills a club's chat through server commands, then shows it either as a page or from the home
 * screen while a new message comes in.
 */
namespace Felthaven.Game.Places;

/// <summary>Members of a club write to each other.</summary>
static class ClubChatPlaces
{
    /// <summary>
    /// Must stay above member, since static fields are set in the order of the text and member
    /// reads these lines. Balloon needs at least six of them.
    /// </summary>
    static readonly string[] lines =
    [
        "Palm House is open. Who is in?", "Two minutes, I am still chalking.",
        "I just lost to a man with a broom. A broom!", "The cue, or a broom?", "Yes.",
        "We hold the Card Parlour. Let us keep it tonight.",
        "Good luck, everybody!",
    ];

    static readonly string[] member = ["fill all", "joinclub all Seven Corners", .. lines.Select(static line => $"clubsays all {line}")];

    [Place("club-chat", "the chat of the player's club", HasServer = true)]
    public static SceneObject Chat() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = member, Then = ReferenceManager.ShowClubChat });

    /// <summary>
    /// Repeats lines[5], the one about the Card Parlour, 1.5 seconds after the lobby is ready.
    /// </summary>
    [Place("club-chat-lobby", "the home screen while a member of the club writes", HasServer = true)]
    public static SceneObject Balloon() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands = member,
        Then = static () => LobbyScene.Instant!.CallLater(static () => ServerAccess.Current!.RunCommand($"clubsays all {lines[5]}"), 1.5f),
    });
}

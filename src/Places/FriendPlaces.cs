/*
 * Opens the menus and messages about friends on a server filled for the purpose. Each place passes
 * Open an action and the commands that create its friends; Open adds what they share and hands it
 * all to Arrival. Some actions show a menu, while others send the player a message as if another
 * player had acted.
 */
namespace Felthaven.Game.Places;

/// <summary>Friends, and what they want from each other. Press Edit, Add friend or Challenge to go on.</summary>
static class FriendPlaces
{
    [Place("friends", "the player's friends", HasServer = true)]
    public static SceneObject Friends() => Open(ReferenceManager.ShowFriendMenu, "friends all 11");

    [Place("friends-none", "the menu of friends, without any", HasServer = true)]
    public static SceneObject NoFriends() => Open(ReferenceManager.ShowFriendMenu);

    [Place("friends-one", "the menu of friends, with a single one", HasServer = true)]
    public static SceneObject OneFriend() => Open(ReferenceManager.ShowFriendMenu, "friends all 1");

    [Place("friends-many", "the friends of a player who has more than a hundred", HasServer = true)]
    public static SceneObject ManyFriends() => Open(ReferenceManager.ShowFriendMenu, "friends all 120");

    [Place("gifts", "a present for each friend; one friend has had today's", HasServer = true)]
    public static SceneObject Gifts() => Open(
        static () =>
        {
            // Sends a present to player 2 before the menu opens, so that the list has one friend
            // who has already had today's.
            NetworkSession.Instant.On_rq_send_post(2);
            ReferenceManager.ShowSendPostMenu();
        },
        "friends all 11");

    /// <summary>
    /// The server is looked up inside the lambda, so it has to exist only when the action runs, not
    /// yet when the scene is built.
    /// </summary>
    [Place("friend-request", "another player asks to become a friend", HasServer = true)]
    public static SceneObject Request() => Open(static () => ServerAccess.Current!.RunCommand("asksfriendship all CopperFox"));

    [Place("friend-challenge", "a friend challenges the player", HasServer = true)]
    public static SceneObject Challenge() => Open(
        static () => ServerAccess.Current!.RunCommand("tell all rs_pvp_invited userSerial=1 nickname=CopperHeron battleStage=1101"),
        "friends all 11");

    [Place("friend-ready", "a challenged friend has agreed, and waits for the player", HasServer = true)]
    public static SceneObject Ready() => Open(
        static () =>
        {
            // Challenges player 1 first; the invitation that follows comes from the same serial,
            // 1, and so reads as that friend's consent. Without this line it would be a new
            // challenge, as in the place above.
            FriendMenuModel.Instant.Challenge(1);
            ServerAccess.Current!.RunCommand("tell all rs_pvp_invited userSerial=1 nickname=CopperHeron battleStage=1101");
        },
        "friends all 11");

    [Place("friend-away", "a challenged friend can't play", HasServer = true)]
    public static SceneObject Away() =>
        Open(static () => ServerAccess.Current!.RunCommand("tell all rs_pvp_invite partnerSerial=1 result=2"), "friends all 11");

    /// <summary>
    /// With no further commands only "fill all" is sent, which is how the place without friends
    /// comes about.
    /// </summary>
    static SceneObject Open(Action menu, params string[] commands) =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = ["fill all", .. commands], Then = menu });
}

namespace Felthaven.Game.Places;

/// <summary>Friends, and what they want from each other. Press Edit, Add friend or Challenge to go on.</summary>
static class FriendPlaces
{
    [Place("friends", "the friends of a player", HasServer = true)]
    public static SceneObject Friends() => Open(ReferenceManager.ShowFriendMenu, "friends all 11");

    [Place("friends-none", "... who has none yet", HasServer = true)]
    public static SceneObject NoFriends() => Open(ReferenceManager.ShowFriendMenu);

    [Place("friends-many", "... who has more than a hundred", HasServer = true)]
    public static SceneObject ManyFriends() => Open(ReferenceManager.ShowFriendMenu, "friends all 120");

    [Place("gifts", "a present for each friend; one has had his today", HasServer = true)]
    public static SceneObject Gifts() => Open(
        static () =>
        {
            NetworkSession.Instant.On_rq_send_post(2);
            ReferenceManager.ShowSendPostMenu();
        },
        "friends all 11");

    [Place("friend-request", "somebody would like to be the player's friend", HasServer = true)]
    public static SceneObject Request() => Open(static () => ServerRoad.Current!.Order("asksfriendship all CopperFox"));

    [Place("friend-challenge", "a friend asks for a match", HasServer = true)]
    public static SceneObject Challenge() => Open(static () => ServerRoad.Current!.Order("tell all rs_pvp_invited userSerial=1 nickname=CopperHeron battleStage=1101"), "friends all 11");

    [Place("friend-ready", "a friend has agreed to a match, and waits", HasServer = true)]
    public static SceneObject Ready() => Open(
        static () =>
        {
            FriendMenuModel.Instant.Challenge(1);
            ServerRoad.Current!.Order("tell all rs_pvp_invited userSerial=1 nickname=CopperHeron battleStage=1101");
        },
        "friends all 11");

    [Place("friend-away", "a friend can't come", HasServer = true)]
    public static SceneObject Away() => Open(static () => ServerRoad.Current!.Order("tell all rs_pvp_invite partnerSerial=1 result=2"), "friends all 11");

    static SceneObject Open(Action menu, params string[] orders) => Arrival.Begin(new Arrival { Nickname = "Mika", Orders = ["fill all", .. orders], Then = menu });
}

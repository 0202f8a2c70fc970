using Felthaven.Game.Friends.Notices;

namespace Felthaven.Game.Friends;

/// <summary>Asks for lists of the player's friends, and keeps their presence, challenges and news.</summary>
public sealed class FriendMenuModel : MenuModel<FriendMenuModel>
{
    /// <summary>How many friends' ids fit into one message.</summary>
    const int sendLimitCount = 50;

    /// <summary>Seconds after which a friend can't have accepted a challenge without knowing that it was taken back.</summary>
    const float TimeToCross = 3f;

    /// <summary>Whether the server still has to be told who the player's friends in the social network are.</summary>
    bool firstKakaoFriendDataRequest = true;

    /// <summary>The friend whose challenge was taken back last, and the game time until which a yes to it may still arrive.</summary>
    (long Friend, float End) takenBack;

    /// <summary>The friend whom the player will challenge once a room has been chosen; 0 for none.</summary>
    public long ChanllengeFriendUserSerial { get; set; }

    /// <summary>Friends whom the player has challenged, and the game time until which each can answer.</summary>
    public Dictionary<long, float> Challenged { get; } = [];

    /// <summary>For each friend, whether they can play now, and in which room the two last played.</summary>
    public Dictionary<long, FriendPresence> Presence { get; } = [];

    /// <summary>News that the lobby still has to show, the oldest first.</summary>
    public List<FriendNews> News { get; } = [];

    /// <summary>The friend request that the player has accepted last, until the server confirms the friendship.</summary>
    public FriendNews? Accepted { get; set; }

    static NetData State => NetData.Instant;

    public void Challenge(long friend) => Challenged[friend] = Clock.Game + FriendNews.TimeToAnswer;

    /// <summary>Removes the player's challenge to this friend. False if there was none, or its time had run out.</summary>
    public bool EndChallenge(long friend) => Challenged.Remove(friend, out float end) && Clock.Game < end;

    public bool IsChallenged(long friend) => Challenged.TryGetValue(friend, out float end) && Clock.Game < end;

    /// <summary>Whether the player has just taken back a challenge to this friend, who may have accepted it at the same moment.</summary>
    public bool HasJustTakenBack(long friend) => takenBack.Friend == friend && Clock.Game < takenBack.End;

    /// <summary>Withdraws the player's challenge. The server informs the friend.</summary>
    public void TakeBack(long friend)
    {
        Challenged.Remove(friend);
        takenBack = (friend, Clock.Game + TimeToCross);
        NetworkSession.Instant.On_rq_pvp_accept(0, friend);
    }

    public static string NameOf(long friend) => Find(friend)?.nickName ?? "";

    public static Friend? Find(long friend) =>
        State.GameFriends.Find(one => one.userSerial == friend) ?? State.KAppFriends.Find(one => one.userSerial == friend);

    /// <param name="asker">Sends the request; null if no menu waits for the answer.</param>
    public static void RequestGameFriendData(IRequestSender? asker = null)
    {
        State.AwaitsGameFriends = true;
        (asker ?? NetworkSession.Instant).On_rq_friend_list();
    }

    /// <summary>Asks for the friends from the social network. If the server doesn't know yet who they are, it is told first.</summary>
    /// <param name="asker">Sends the request; null if no menu waits for the answer.</param>
    public void RequestKakaoFriendData(IRequestSender? asker = null)
    {
        if (State.KAppFriends.Count > 0) firstKakaoFriendDataRequest = false;
        State.KAppFriends.Clear();
        if (firstKakaoFriendDataRequest) SendNetworkFriends();
        (asker ?? NetworkSession.Instant).On_rq_facebook_friend_list_end(firstKakaoFriendDataRequest ? 0 : 1);
    }

    /// <summary>If the friends exactly fill several pages, an empty page follows.</summary>
    static void SendNetworkFriends()
    {
        List<string> friends = State.KAppFriendsRawData;
        int pages = friends.Count > sendLimitCount ? friends.Count / sendLimitCount : 0;
        for (int page = 0; page <= pages; page++)
            NetworkSession.Instant.On_rq_facebook_friend_list(
                page, string.Join(',', friends.Skip(page * sendLimitCount).Take(sendLimitCount)));
    }
}

using Felthaven.Game.Friends.Notices;

namespace Felthaven.Game.Friends;

/// <summary>Asks for the player's friends, and keeps what the lobby has to tell about them.</summary>
public sealed class FriendMenuModel : MenuModel<FriendMenuModel>
{
    /// <summary>Numbers of friends on a page.</summary>
    const int sendLimitCount = 50;

    /// <summary>The server doesn't know yet who the player's friends in the social network are.</summary>
    bool firstKakaoFriendDataRequest = true;

    /// <summary>Whom the player would like to play; first a room has to be chosen.</summary>
    public long ChanllengeFriendUserSerial { get; set; }

    /// <summary>Friends who have been asked for a match, and until when they may answer.</summary>
    public Dictionary<long, float> Challenged { get; } = [];

    /// <summary>Who of the friends is here, and where the two last played, as the server knows it.</summary>
    public Dictionary<long, FriendPresence> Presence { get; } = [];

    /// <summary>What the player hears as soon as he is in the lobby, the oldest first.</summary>
    public List<FriendNews> News { get; } = [];

    static NetData State => NetData.Instant;

    public void Challenge(long friend) => Challenged[friend] = Clock.Game + FriendNews.TimeToAnswer;

    /// <summary>Whether this is the answer to a challenge; there is only one.</summary>
    public bool EndChallenge(long friend) => Challenged.Remove(friend, out float end) && Clock.Game < end;

    public bool IsChallenged(long friend) => Challenged.TryGetValue(friend, out float end) && Clock.Game < end;

    /// <summary>The player doesn't want to play any more; his friend hears it.</summary>
    public void TakeBack(long friend)
    {
        Challenged.Remove(friend);
        NetworkSession.Instant.On_rq_pvp_accept(0, friend);
    }

    public static string NameOf(long friend) => Find(friend)?.nickName ?? "";

    public static Friend? Find(long friend) =>
        State.GameFriends.Find(one => one.userSerial == friend) ?? State.KAppFriends.Find(one => one.userSerial == friend);

    /// <param name="asker">The question of a menu that waits for them.</param>
    public static void RequestGameFriendData(IRequestSender? asker = null)
    {
        State.AwaitsGameFriends = true;
        (asker ?? NetworkSession.Instant).On_rq_friend_list();
    }

    /// <summary>Friends from the social network. At first the server has to hear who they are.</summary>
    /// <param name="asker">The question of a menu that waits for them.</param>
    public void RequestKakaoFriendData(IRequestSender? asker = null)
    {
        if (State.KAppFriends.Count > 0) firstKakaoFriendDataRequest = false;
        State.KAppFriends.Clear();
        if (firstKakaoFriendDataRequest) SendNetworkFriends();
        (asker ?? NetworkSession.Instant).On_rq_facebook_friend_list_end(firstKakaoFriendDataRequest ? 0 : 1);
    }

    /// <summary>A list of several full pages ends with an empty one.</summary>
    static void SendNetworkFriends()
    {
        List<string> friends = State.KAppFriendsRawData;
        int pages = friends.Count > sendLimitCount ? friends.Count / sendLimitCount : 0;
        for (int page = 0; page <= pages; page++)
            NetworkSession.Instant.On_rq_facebook_friend_list(page, string.Join(',', friends.Skip(page * sendLimitCount).Take(sendLimitCount)));
    }
}

namespace Felthaven.Game.State;

/// <summary>The player's friends. The server sends its lists in pages.</summary>
public sealed partial class NetData
{
    /// <summary>Friends made in the game.</summary>
    public List<Friend> GameFriends { get; } = [];

    /// <summary>
    /// A new list has been asked for. The old one is kept until it comes, since the answer may be lost with the connection.
    /// </summary>
    public bool AwaitsGameFriends { get; set; }

    /// <summary>Friends from the social network who play this game, too.</summary>
    public List<Friend> KAppFriends { get; } = [];

    /// <summary>Ids of the player's friends in the social network. The server finds out which of them play.</summary>
    public List<string> KAppFriendsRawData { get; } = [];

    /// <summary>Friends in the social network who don't play this game yet.</summary>
    public List<NetworkFriend> KNoAppFriends { get; } = [];

    [Hears]
    void OnFriends(rs_friend_list page)
    {
        ForgetOldFriends();
        for (int i = 0; i < page.userSerial.Count; i++)
        {
            Put(GameFriends, new Friend
            {
                userSerial = page.userSerial[i],
                nickName = page.nickName[i],
                profileImageUrl = page.profile[i],
                location = page.location[i],
                grade = LowByte(page.grade[i]),
                lvl = page.lv[i],
                score = page.score[i],
                lastBattleTime = page.lastBattleTime[i],
            });
        }
    }

    /// <summary>
    /// The server's list of friends is complete. If the player has none, no page has come before, and the old list still has to go.
    /// </summary>
    [Hears] void OnFriendsEnd(rs_friend_list_end message) => ForgetOldFriends();

    void ForgetOldFriends()
    {
        if (AwaitsGameFriends) GameFriends.Clear();
        AwaitsGameFriends = false;
    }

    [Hears]
    void OnNetworkFriends(rs_facebook_friend_list page)
    {
        for (int i = 0; i < page.userSerial.Count; i++)
        {
            Put(KAppFriends, new Friend
            {
                userSerial = page.userSerial[i],
                nickName = page.nickName[i],
                profileImageUrl = page.profile[i],
                location = page.location[i],
                grade = LowByte(page.grade[i]),
                lvl = page.lv[i],
                score = page.score[i],
                lastBattleTime = page.lastBattleTime[i],
                networkID = page.facebookID[i],
                elapsePresentTime = page.elapsePresentTime[i],
            });
        }
    }

    /// <summary>Adds a friend, unless an earlier page had the same one.</summary>
    static void Put(List<Friend> friends, Friend friend)
    {
        if (!friends.Exists(known => known.userSerial == friend.userSerial)) friends.Add(friend);
    }
}

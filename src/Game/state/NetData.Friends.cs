namespace Felthaven.Game.State;

/// <summary>The player's friends. The lists come in pages.</summary>
public sealed partial class NetData
{
    /// <summary>From the game itself.</summary>
    public List<Friend> GameFriends { get; } = [];

    /// <summary>A new list is on its way. Until it comes the old one holds: the answer may get lost with the line.</summary>
    public bool AwaitsGameFriends { get; set; }

    /// <summary>From the social network; they play too.</summary>
    public List<Friend> KAppFriends { get; } = [];

    /// <summary>Their numbers there; the server finds out which of them play.</summary>
    public List<string> KAppFriendsRawData { get; } = [];

    /// <summary>Those in the social network who don't play yet.</summary>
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

    /// <summary>Whoever has no friends hears only this.</summary>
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

    /// <summary>Whoever stands on two pages counts once.</summary>
    static void Put(List<Friend> friends, Friend friend)
    {
        if (!friends.Exists(known => known.userSerial == friend.userSerial)) friends.Add(friend);
    }
}

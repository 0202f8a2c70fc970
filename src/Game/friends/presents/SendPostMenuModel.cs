namespace Felthaven.Game.Friends.Presents;

/// <summary>The presents that the player has sent today, and what one is worth.</summary>
public sealed class SendPostMenuModel : MenuModel<SendPostMenuModel>
{
    public int sentPresentFBFriendCount { get; private set; }

    /// <summary>How many presents the player can send in a day.</summary>
    public int sentTotalFBFriendCount { get; private set; }

    /// <summary>The gold in one present.</summary>
    public int sentPresentValue { get; private set; }

    public void Count(rs_facebook_friend_list_end message) =>
        (sentPresentFBFriendCount, sentTotalFBFriendCount, sentPresentValue) =
        (message.presentFacebookFriendCount, message.maxDailyPresentCount, message.presentRewardValue);

    /// <summary>Called when the server has accepted a present.</summary>
    public void Sent(rs_send_post message)
    {
        sentPresentFBFriendCount = message.presentFriendCount;
        NetData.Instant.KAppFriends.Find(friend => friend.userSerial == message.toUserSerial)?.elapsePresentTime = 0;
    }

    public void Sent(rs_send_post_all message)
    {
        sentPresentFBFriendCount += message.toUserSerial.Count;
        for (int i = 0; i < message.toUserSerial.Count; i++)
            NetData.Instant.KAppFriends.Find(friend => friend.userSerial == message.toUserSerial[i])
                ?.elapsePresentTime = message.elapsePresentTime[i];
    }
}

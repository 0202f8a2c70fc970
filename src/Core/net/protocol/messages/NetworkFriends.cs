/*
 * Carries the friends a player has on Kakao and Facebook. The game sends their ids in pages and
 * closes them with the _end request; the response comes back in pages as well, giving the game's
 * own userSerial for each id. Further pairs invite a friend who is named by network id.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xDC3A, NeverSent = true)]
public sealed partial class rq_kakao_friend_list
{
    public int pageIndex;
    /// <summary>
    /// Text and not a list of numbers, while the response gives the ids as long.
    /// </summary>
    [Secret] public string userIDList;
}

[Message(0xDC3B, NeverSent = true)]
public sealed partial class rq_kakao_friend_list_end
{
    public int noUpdate;
}

[Message(0xDC3C, Unspoken = true), Rows]
public sealed partial class rs_kakao_friend_list
{
    public int pageIndex;
    public List<long> userSerial;
    /// <summary>
    /// Row i ties this id to userSerial[i]. The two are both long, so the compiler won't notice if
    /// they are swapped.
    /// </summary>
    [Secret] public List<long> kakaoID;
    public List<string> nickName, profile;
    public List<int> location, grade, lv;
    public List<long> score, lastBattleTime, elapsePresentTime;
}

[Message(0xDC3D, Unspoken = true)]
public sealed partial class rs_kakao_friend_list_end;

[Message(0xDC59, NeverSent = true)]
public sealed partial class rq_invite_kakao_friend
{
    [Secret] public long invitedFriendKakaoID;
}

[Message(0xDC5A, Unspoken = true)]
public sealed partial class rs_invite_kakao_friend
{
    public int result;
}

// Friends' ids with commas between them, in pages.
[Message(0xDC65)]
public sealed partial class rq_facebook_friend_list
{
    public int pageIndex;
    /// <summary>
    /// For ids 12, 34 and 56 the page holds 12,34,56.
    /// </summary>
    [Secret] public string userIDList;
}

// noUpdate is 1 when no page was sent.
[Message(0xDC66)]
public sealed partial class rq_facebook_friend_list_end
{
    public int noUpdate;
}

[Message(0xDC67), Rows]
public sealed partial class rs_facebook_friend_list
{
    public int pageIndex;
    public List<long> userSerial;
    [Secret] public List<long> facebookID;
    public List<string> nickName, profile;
    public List<int> location, grade, lv;
    public List<long> score, lastBattleTime, elapsePresentTime;
}

[Message(0xDC68)]
public sealed partial class rs_facebook_friend_list_end
{
    /// <summary>
    /// This closing message isn't empty, unlike rs_kakao_friend_list_end: its handler has to take
    /// over the counts as well as finish the list.
    /// </summary>
    public int inviteFacebookFriendCount, presentFacebookFriendCount, presentRewardType, presentRewardValue;
    public int maxDailyPresentCount;
}

[Message(0xDC69)]
public sealed partial class rq_invite_facebook_friend
{
    [Secret] public long invitedFriendFacebookID;
}

[Message(0xDC6A)]
public sealed partial class rs_invite_facebook_friend
{
    /// <summary>
    /// The new count comes with the answer, so use it in place of the one from
    /// rs_facebook_friend_list_end and don't add one locally.
    /// </summary>
    public int result, inviteFacebookFriendCount;
}

using System.Text.Json.Nodes;

namespace Felthaven.Game.Social;

public sealed partial class FacebookPlatform
{
    /// <summary>Finds friends there who don't play yet; one page of them is enough.</summary>
    public void GetInvitableFriends(Action<SocialAnswer> callback)
    {
        mediateCallback = callback;
        NetData.Instant.KNoAppFriends.Clear();
        Network.Get($"me?fields=invitable_friends.limit({limitSize}){{id,name,picture.width(100).height(100){{url}}}}", answer =>
        {
            if (answer.IsDone && answer.Find("invitable_friends", "data") is JsonArray friends)
            {
                foreach (JsonNode? friend in friends)
                    NetData.Instant.KNoAppFriends.Add(new($"{friend?["id"]}", $"{friend?["name"]}", $"{SocialAnswer.Find(friend, "picture", "data", "url")}"));
            }

            Finish(answer);
        });
    }

    /// <summary>An invitation or a word about a gift, to one friend.</summary>
    public void SendAppRequest(string receiverID, string message, Action<SocialAnswer> callBack) => Network.Ask(receiverID, message, callBack);

    /// <param name="url">Leads to the game.</param>
    /// <param name="callBack">Hears whether the player has invited anybody.</param>
    public void InviteByMobile(string url, Action<SocialAnswer> callBack) => Network.Invite(url, callBack);

    /// <summary>Shows the game on a friend's page.</summary>
    public void FeedShare(string facebookID, Action<SocialAnswer> callBack) =>
        Network.Share(facebookID, new SharedLink(Texts.Get(Say.HttpsFelthavenExample), Texts.Get(Say.Felthaven), Texts.Get(Say.PoolAndCaromWithFriends), Texts.Get(Say.AGiftFromFelthavenIsWaiting)), callBack);

    /// <summary>Who asks for a post first says where the answer goes.</summary>
    public void SetMediateCallback(Action<SocialAnswer> callBack) => mediateCallback = callBack;
}

using System.Text.Json.Nodes;

namespace Felthaven.Game.Social;

public sealed partial class FacebookPlatform
{
    /// <summary>Finds friends in the social network who don't play this game yet, 100 at most.</summary>
    public void GetInvitableFriends(Action<SocialAnswer> callback)
    {
        mediateCallback = callback;
        NetData.Instant.KNoAppFriends.Clear();
        Network.Get($"me?fields=invitable_friends.limit({limitSize}){{id,name,picture.width(100).height(100){{url}}}}", answer =>
        {
            if (answer.IsDone && answer.Find("invitable_friends", "data") is JsonArray friends)
            {
                foreach (JsonNode? friend in friends)
                    NetData.Instant.KNoAppFriends.Add(
                        new($"{friend?["id"]}", $"{friend?["name"]}", $"{SocialAnswer.Find(friend, "picture", "data", "url")}"));
            }

            Finish(answer);
        });
    }

    /// <summary>Sends one friend an invitation, or a message about a gift.</summary>
    public void SendAppRequest(string receiverID, string message, Action<SocialAnswer> callBack) =>
        Network.Ask(receiverID, message, callBack);

    /// <param name="url">Leads to the game.</param>
    /// <param name="callBack">Called with the result, once the player has invited friends or cancelled.</param>
    public void InviteByMobile(string url, Action<SocialAnswer> callBack) => Network.Invite(url, callBack);

    /// <summary>Posts a link to the game on a friend's page.</summary>
    public void FeedShare(string facebookID, Action<SocialAnswer> callBack) =>
        Network.Share(
            facebookID,
            new SharedLink(
                Texts.Get(Say.HttpsFelthavenExample), Texts.Get(Say.Felthaven), Texts.Get(Say.PoolAndCaromWithFriends),
                Texts.Get(Say.AGiftFromFelthavenIsWaiting)),
            callBack);

    /// <summary>Sets who gets the result of the next post. The signal that asks for a post can't carry a callback.</summary>
    public void SetMediateCallback(Action<SocialAnswer> callBack) => mediateCallback = callBack;
}

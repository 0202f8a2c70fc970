// Dormant until the game can use a social network on a desktop.
using System.Globalization;

namespace Felthaven.Game.Dormant;

/// <summary>Friends in the social network who don't play yet, and what the player gets for bringing them.</summary>
[Menu("Places/FullScreenMenu/AddFriendMenu")]
sealed partial class AddFriendMenuController : MenuController
{
    /// <summary>Key under which the nicknames of invited friends are saved.</summary>
    const string InvitedKey = "FB_FriendList";

    /// <summary>Seconds after which the list of friends is too old and is loaded again.</summary>
    const float Fresh = 60f;

    const int ListHeight = 624;
    const float Step = 116f;

    readonly SimpleTimer renewTimer = new();
    readonly RowList<InviteCard> friends;
    readonly InviteRewards rewards = new() { At = new(436f, -32f) };

    public AddFriendMenuController()
    {
        friends = new(CardPlane.Width, ListHeight, Step, () => new InviteCard(Invite))
        {
            At = new(-180f, -42f),
            TrackAway = Space.Near,
            Fill = ShowFriend,
        };
        friends.Nothing.Key = Say.SharingOnTheSocialNetworkIsnt;
        friends.Nothing.FontSize = 22f;
        Window = [friends, new TitleBar(Say.Invite) { Back = HideView }, rewards];
    }

    static List<NetworkFriend> Friends => NetData.Instant.KNoAppFriends;

    static string[] Invited => PrefsX.GetStringArray(InvitedKey);

    protected override void InitData()
    {
        rewards.Show(FacebookPlatform.Instant.FacebookInviteCount);
        if (Friends.Count > 0 && renewTimer.isPlaying && !renewTimer.IsExpired(Fresh)) return;
        renewTimer.Start();
        friends.Wait();
        FacebookPlatform.Instant.GetInvitableFriends(_ => friends.Count = Friends.Count);
    }

    [Hears]
    void OnInvited(rs_invite_facebook_friend message)
    {
        FacebookPlatform.Instant.FacebookInviteCount = message.inviteFacebookFriendCount;
        rewards.Show(message.inviteFacebookFriendCount);
    }

    /// <summary>Does nothing if a new sign-in has emptied the list since its rows were counted.</summary>
    static void ShowFriend(InviteCard card, int place)
    {
        if (place < Friends.Count) card.Show(Friends[place], Invited.Contains(Friends[place].nickname));
    }

    void Invite(NetworkFriend friend) =>
        FacebookPlatform.Instant.SendAppRequest(friend.userid, Texts.Get(Say.ComeAndPlayPoolWithMe), answer => TakeAnswer(friend, answer));

    /// <summary>Reports to the server which friends the invitation has reached, and shows the player how it went.</summary>
    void TakeAnswer(NetworkFriend friend, SocialAnswer answer)
    {
        if (answer.IsDone)
        {
            string reached = $"{answer.Find("to")}";
            long[] guests =
            [
                .. reached.Split(',').Select(static id => long.TryParse(id, CultureInfo.InvariantCulture, out long guest) ? guest : 0)
                    .Where(static guest => guest > 0),
            ];
            foreach (long guest in guests) NetworkSession.Instant.On_rq_invite_facebook_friend(guest);
            if (reached != "") PrefsX.SetStringArray(InvitedKey, [.. Invited, friend.nickname]);
            PopupManager.Instant.AddToastMsg(
                null, guests.Length == 1 ? Texts.Get(Say.YouHaveInvitedAFriend) : Say.YouHaveInvitedFriends(guests.Length));
        }
        else if (!answer.IsCancelled)
        {
            PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.TheInvitationCouldNotBeSent), Texts.Get(Say.OkToQuestion));
        }

        friends.Refresh();
    }
}

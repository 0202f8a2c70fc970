using Felthaven.Game.Friends.Notices;
using Felthaven.Game.Friends.Presents;

namespace Felthaven.Game.Friends;

/// <summary>Receives the server's messages about friends, invitations and presents.</summary>
sealed partial class FriendAnswers : Answers
{
    /// <summary>Seconds that the server gives the player to confirm a match that a friend has agreed to.</summary>
    const float TimeToConfirm = 30f;

    /// <summary>
    /// Seconds for which a refusal is still worth showing. A player who was at a table meanwhile needn't read it any more.
    /// </summary>
    const float TimeToShow = 15f;

    static FriendMenuModel Friends => FriendMenuModel.Instant;

    [Hears] void End(rs_friend_list_end message) => ReferenceManager.ReceivedGameFriendDataReady();

    [Hears]
    void NetworkEnd(rs_facebook_friend_list_end message)
    {
        SendPostMenuModel.Instant.Count(message);
        ReferenceManager.ReceivedFBFriendEndData(message);
        ReferenceManager.ReceivedKakaoFriendDataReady();
    }

    [Hears] void InviteInfo(rs_invite_info message) => ReferenceManager.ReceivedInviteInfoData(message);

    [Hears] void InviteLink(rs_invite_link message) => ReferenceManager.ReceivedInviteLinkData(message);

    /// <summary>Challenges end with the connection, so after a login none is left.</summary>
    [Hears]
    void SignIn(rs_login message)
    {
        Friends.Challenged.Clear();
        Friends.News.RemoveAll(static news => news.IsInvitation);
        FriendPopupMenu.Instant?.ForgetInvitations();
    }

    /// <summary>Challenges end when the player sits down at a table, with others or alone.</summary>
    [Hears] void SitDown(rs_pvp_match_info_b message) => Friends.Challenged.Clear();

    [Hears] void SitDownAlone(rs_enter_single_game message) => Friends.Challenged.Clear();

    [Hears]
    void Request(rs_friend_invited message)
    {
        ForgetRequest(message.userSerial);
        Friends.News.Add(new FriendNews(FriendNewsKind.Request, message.userSerial) { Nickname = message.nickname });
    }

    /// <summary>The message has only the new friend's number. The name comes with the new list.</summary>
    [Hears]
    void Friendship(rs_invite_friend_serial message)
    {
        ForgetRequest(message.userSerial);
        if (Friends.Accepted?.Player == message.userSerial) Friends.Accepted = null;
        Friends.News.Add(new FriendNews(FriendNewsKind.Friendship, message.userSerial));
        FriendMenuModel.RequestGameFriendData();
        ReferenceManager.RenewMenus();
    }

    /// <summary>A challenge that the server has refused doesn't wait for an answer. It is the latest one.</summary>
    [Hears]
    void FailedChallenge(rs_error message)
    {
        if ((PROTOCOL)message.param == PROTOCOL.RQ_PVP_INVITE && Friends.Challenged.Count > 0)
            Friends.Challenged.Remove(Friends.Challenged.MaxBy(static challenge => challenge.Value).Key);
    }

    /// <summary>
    /// If the server has failed, as on a full disk, the request is shown again: no menu lists it, and the server sends it only once.
    /// </summary>
    [Hears]
    void Failure(rs_error message)
    {
        if ((PROTOCOL)message.param != PROTOCOL.RQ_INVITE_FRIEND_SERIAL || Friends.Accepted is not { } request) return;
        Friends.Accepted = null;
        if (message.cmd == (int)ERROR_CMD.ERROR_UNKNOWN_ERROR) Friends.News.Add(request);
    }

    static void ForgetRequest(long player) => Friends.News.RemoveAll(news => news.Kind == FriendNewsKind.Request && news.Player == player);

    [Hears]
    void WhoIsHere(rs_friends_here message)
    {
        for (int i = 0; i < message.userSerial.Count; i++)
            Friends.Presence[message.userSerial[i]] = new((FriendState)message.state[i], message.battleStage[i]);
    }

    [Hears]
    void Parting(rs_remove_friend message)
    {
        NetData.Instant.GameFriends.RemoveAll(friend => friend.userSerial == message.userSerial);
        // If the player has ended the friendship, the menu knows.
        if (!NetworkSession.Instant.OpenCalls.HearsAnswer) ReferenceManager.RenewMenus();
    }

    /// <summary>
    /// While a slot machine is spinning, challenges are declined. Only a friend whom the player has challenged gets through. A yes to a
    /// challenge that was taken back at the same moment looks like the friend's own challenge, and is declined, too.
    /// </summary>
    [Hears]
    void Invitation(rs_pvp_invited message)
    {
        bool isDeclined = false;
        for (int i = 0; i < message.userSerial.Count; i++)
        {
            bool isOwn = Friends.EndChallenge(message.userSerial[i]);
            if (!isOwn && Friends.HasJustTakenBack(message.userSerial[i]))
            {
                NetworkSession.Instant.On_rq_pvp_accept(0, message.userSerial[i]);
                continue;
            }

            if (!isOwn && SlotMachineModel.Instant.isBlockInput)
            {
                isDeclined = true;
                continue;
            }

            Friends.News.Add(new FriendNews(
                isOwn ? FriendNewsKind.Confirmation : FriendNewsKind.Invitation,
                message.userSerial[i],
                isOwn ? TimeToConfirm : FriendNews.TimeToAnswer)
            {
                Nickname = message.nickname[i],
                Room = message.battleStage[i],
            });
        }

        // A refusal with the player's own number declines what has just come.
        if (isDeclined) NetworkSession.Instant.On_rq_pvp_accept(0, NetData.Instant.GetMySerialID());
    }

    /// <summary>
    /// Called when the server answers the player's challenge, or a friend takes one back. If there will be no match, the friend's
    /// invitations are void.
    /// </summary>
    [Hears]
    void Refusal(rs_pvp_invite message)
    {
        var answer = (InviteAnswer)message.result;
        if (answer == InviteAnswer.Agreed)
        {
            Friends.Challenged.Remove(message.partnerSerial);
            FriendPopupMenu.Instant?.Agree(message.partnerSerial);
            return;
        }

        // The friend's own invitation stays open.
        if (answer == InviteAnswer.Crossed)
        {
            Friends.Challenged.Remove(message.partnerSerial);
            FriendPopupMenu.Instant?.TurnIntoInvitation(message.partnerSerial);
            PopupManager.Instant.AddToastMsg(null, Say.HasInvitedYouAlready(FriendMenuModel.NameOf(message.partnerSerial)));
            return;
        }

        if (answer == InviteAnswer.Asked)
        {
            // The new challenge replaces an earlier one to which the friend may have agreed.
            Friends.News.RemoveAll(news => news.IsInvitation && news.Player == message.partnerSerial);
            FriendPopupMenu.Instant?.ForgetInvitations(message.partnerSerial);
            PopupManager.Instant.AddToastMsg(null, Say.HasBeenAsked(FriendMenuModel.NameOf(message.partnerSerial)));
            return;
        }

        Friends.Challenged.Remove(message.partnerSerial);
        Friends.News.RemoveAll(news => news.IsInvitation && news.Player == message.partnerSerial);
        string name = FriendMenuModel.NameOf(message.partnerSerial);
        string text = answer switch
        {
            InviteAnswer.Away => Say.IsntOnline(name),
            InviteAnswer.Playing => Say.IsPlayingRightNow(name),
            InviteAnswer.Declined => Say.HasNoTimeForAMatch(name),
            InviteAnswer.KeptOut => Say.CantPlayInThisRoom(name),
            InviteAnswer.TakenBack => Say.NoLongerWantsToPlayNow(name),
            InviteAnswer.CoinsShort => Say.YouLackTheGoldToPlay(name),
            InviteAnswer.AskedTooOften => Say.YouHaveInvitedOften(name),
            _ => name,
        };
        Friends.News.Add(new FriendNews(FriendNewsKind.Refusal, message.partnerSerial, TimeToShow) { Text = text });
    }

    [Hears] void Present(rs_send_post message) => SendPostMenuModel.Instant.Sent(message);

    [Hears] void Presents(rs_send_post_all message) => SendPostMenuModel.Instant.Sent(message);
}

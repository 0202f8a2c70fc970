/*
 * Receives the server's answers about friends, invitations and presents. Most are passed on as
 * ReferenceManager signals, while present times are written straight into the friends held by
 * NetData.
 */
namespace Felthaven.Game.Social;

/// <summary>Friends, invitations and presents.</summary>
sealed partial class FriendAnswers : Answers
{
    [Hears] void End(rs_friend_list_end message) => ReferenceManager.ReceivedGameFriendDataReady();

    [Hears]
    void NetworkEnd(rs_facebook_friend_list_end message)
    {
        ReferenceManager.ReceivedFBFriendEndData(message);
        ReferenceManager.ReceivedKakaoFriendDataReady();
    }

    [Hears] void InviteInfo(rs_invite_info message) => ReferenceManager.ReceivedInviteInfoData(message);

    [Hears] void InviteLink(rs_invite_link message) => ReferenceManager.ReceivedInviteLinkData(message);

    [Hears]
    void Presents(rs_send_post_all message)
    {
        // The two lists run in parallel: entry i of each belongs to the same friend. A serial that
        // matches no friend is skipped.
        for (int i = 0; i < message.toUserSerial.Count; i++)
        {
            Friend? friend = NetData.Instant.KAppFriends.Find(friend => friend.userSerial == message.toUserSerial[i]);
            friend?.elapsePresentTime = message.elapsePresentTime[i];
        }
    }
}

/*
 * Answers a client's requests for its friend lists and for what its friends are doing now. Both
 * lists come from Pages, which turns the player's FriendBook into messages of limited size, and
 * each closes with an end message of its own; that of the network list carries the present
 * counters. What friends are doing goes out as a single answer without pages.
 */
using Felthaven.Server.Profile;
using Felthaven.Server.Rankings;

namespace Felthaven.Server.Friends;

/// <summary>
/// Clients ask for two lists: friends from the game, and those from a social network. There is no network, so both hold the same.
/// </summary>
static class FriendLists
{
    const int OnePage = 50;

    [Answers]
    public static void List(RequestContext context, rq_friend_list _)
    {
        foreach (rs_facebook_friend_list page in Pages(context)) context.Answer(page.As<rs_friend_list>());
        context.Answer(new rs_friend_list_end());
    }

    [Answers]
    public static void SendWhoIsHere(RequestContext context, rq_friends_here _)
    {
        // Copied once, so that the arrays below describe the same friends in the same order: an
        // index means one friend in all three.
        Friend[] friends = [.. context.Player.Get<FriendBook>().Current];
        context.Answer(new rs_friends_here
        {
            userSerial = [.. friends.Select(static friend => friend.Player)],
            state = [.. friends.Select(friend => (int)Challenges.Look(context.PlayerOf(friend.Player), room: 0))],
            battleStage = [.. friends.Select(static friend => friend.LastRoom)],
        });
    }

    /// <summary>Ignores the player's friends in a social network, since this server knows none of them.</summary>
    [Answers]
    public static void TakeNetwork(RequestContext context, rq_facebook_friend_list _) { }

    [Answers]
    public static void ListNetwork(RequestContext context, rq_facebook_friend_list_end _)
    {
        foreach (rs_facebook_friend_list page in Pages(context)) context.Answer(page);
        context.Answer(Presents.CountersOf(context.Player));
    }

    static IEnumerable<rs_facebook_friend_list> Pages(RequestContext context)
    {
        RankingWeek week = RankingWeek.Now(context);
        // 120 friends give pages 0, 1 and 2 with 50, 50 and 20 entries; an empty book gives no
        // page, so the client gets only the end message.
        return context.Player.Get<FriendBook>().Current.Chunk(OnePage).Select((friends, number) =>
        {
            rs_facebook_friend_list page = new() { pageIndex = number };
            foreach (Friend friend in friends)
            {
                rs_user_info info = PlayerInfo.Of(context, friend.Player);
                page.userSerial.Add(info.userSerial);
                // There is no network ID to send, so the serial stands in both fields.
                page.facebookID.Add(info.userSerial);
                page.nickName.Add(info.nickname);
                page.profile.Add(info.profile);
                page.location.Add(info.location);
                page.grade.Add(info.grade);
                page.lv.Add(info.lv);
                page.score.Add(week.ScoreOf(info.userSerial));
                page.lastBattleTime.Add(friend.LastMatch);
                page.elapsePresentTime.Add(Presents.Since(context, friend));
            }

            return page;
        });
    }
}

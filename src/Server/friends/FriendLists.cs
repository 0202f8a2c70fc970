using Felthaven.Server.Profile;
using Felthaven.Server.Rankings;

namespace Felthaven.Server.Friends;

/// <summary>Clients ask for two lists: friends from the game, and those from a social network. There is no network, so both hold the same.</summary>
static class FriendLists
{
    const int OnePage = 50;

    [Answers]
    public static void List(Work work, rq_friend_list _)
    {
        foreach (rs_facebook_friend_list page in Pages(work)) work.Answer(page.As<rs_friend_list>());
        work.Answer(new rs_friend_list_end());
    }

    [Answers]
    public static void TellWhoIsHere(Work work, rq_friends_here _)
    {
        Friend[] friends = [.. work.Player.Get<FriendBook>().Current];
        work.Answer(new rs_friends_here
        {
            userSerial = [.. friends.Select(static friend => friend.Player)],
            state = [.. friends.Select(friend => (int)Challenges.Look(work.PlayerOf(friend.Player), room: 0))],
            battleStage = [.. friends.Select(static friend => friend.LastRoom)],
        });
    }

    /// <summary>Ignores the player's friends in a social network, since this server knows none of them.</summary>
    [Answers]
    public static void TakeNetwork(Work work, rq_facebook_friend_list _) { }

    [Answers]
    public static void ListNetwork(Work work, rq_facebook_friend_list_end _)
    {
        foreach (rs_facebook_friend_list page in Pages(work)) work.Answer(page);
        work.Answer(Presents.CountersOf(work.Player));
    }

    static IEnumerable<rs_facebook_friend_list> Pages(Work work)
    {
        RankingWeek week = RankingWeek.Now(work);
        return work.Player.Get<FriendBook>().Current.Chunk(OnePage).Select((friends, number) =>
        {
            rs_facebook_friend_list page = new() { pageIndex = number };
            foreach (Friend friend in friends)
            {
                rs_user_info info = PlayerInfo.Of(work, friend.Player);
                page.userSerial.Add(info.userSerial);
                page.facebookID.Add(info.userSerial);
                page.nickName.Add(info.nickname);
                page.profile.Add(info.profile);
                page.location.Add(info.location);
                page.grade.Add(info.grade);
                page.lv.Add(info.lv);
                page.score.Add(week.ScoreOf(info.userSerial));
                page.lastBattleTime.Add(friend.LastMatch);
                page.elapsePresentTime.Add(Presents.Since(work, friend));
            }

            return page;
        });
    }
}

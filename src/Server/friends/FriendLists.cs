using Felthaven.Server.Profile;
using Felthaven.Server.Rankings;

namespace Felthaven.Server.Friends;

/// <summary>Games ask for two lists: friends from the game, and those from a social network. There is no network, so both hold the same.</summary>
static class FriendLists
{
    const int OnePage = 50;

    [Answers]
    public static void List(Work work, rq_friend_list _)
    {
        RankingWeek week = RankingWeek.Now(work);
        foreach ((int page, (Friend Friend, rs_user_info Info)[] friends) in Pages(work))
        {
            rs_friend_list answer = new() { pageIndex = page };
            foreach ((Friend friend, rs_user_info info) in friends)
            {
                answer.userSerial.Add(info.userSerial);
                answer.nickName.Add(info.nickname);
                answer.profile.Add(info.profile);
                answer.location.Add(info.location);
                answer.grade.Add(info.grade);
                answer.lv.Add(info.lv);
                answer.score.Add(week.ScoreOf(info.userSerial));
                answer.lastBattleTime.Add(friend.LastMatch);
            }

            work.Answer(answer);
        }

        work.Answer(new rs_friend_list_end());
    }

    /// <summary>The numbers of friends in the network. Nobody here knows any of them.</summary>
    [Answers]
    public static void TakeNetwork(Work work, rq_facebook_friend_list _) { }

    [Answers]
    public static void ListNetwork(Work work, rq_facebook_friend_list_end _)
    {
        RankingWeek week = RankingWeek.Now(work);
        foreach ((int page, (Friend Friend, rs_user_info Info)[] friends) in Pages(work))
        {
            rs_facebook_friend_list answer = new() { pageIndex = page };
            foreach ((Friend friend, rs_user_info info) in friends)
            {
                answer.userSerial.Add(info.userSerial);
                answer.facebookID.Add(info.userSerial);
                answer.nickName.Add(info.nickname);
                answer.profile.Add(info.profile);
                answer.location.Add(info.location);
                answer.grade.Add(info.grade);
                answer.lv.Add(info.lv);
                answer.score.Add(week.ScoreOf(info.userSerial));
                answer.lastBattleTime.Add(friend.LastMatch);
                answer.elapsePresentTime.Add(work.Seconds - friend.LastPresent);
            }

            work.Answer(answer);
        }

        work.Answer(Presents.CountersOf(work.Player));
    }

    static IEnumerable<(int, (Friend, rs_user_info)[])> Pages(Work work) => work.Player.Get<FriendBook>().Current
        .Select(friend => (friend, PlayerInfo.Of(work, friend.Player))).Chunk(OnePage).Select((friends, page) => (page, friends));
}

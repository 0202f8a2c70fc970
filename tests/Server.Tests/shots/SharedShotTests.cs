using Felthaven.Server.Shots;

namespace Felthaven.Server.Tests.Shots;

/// <summary>Shots that players share, watch and like, and the best ones of a week.</summary>
public class SharedShotTests : ServerTest
{
    const int EightBall = 0, NineBall = 1, Carom = 2;
    const int All = 0, Friends = 1, Club = 2, Country = 3;

    static readonly byte[] record = [100, 0, 0, 0, .. "BZh9 whatever the game has packed"u8];

    [Fact]
    public void A_shot_costs_more_each_time_and_is_shared_once()
    {
        TestGame anna = SignIn("Anna");
        Server.Order($"money {anna.Serial} gold 1200");
        Assert.Equal(0, Share(anna, 7, badges: 0b111));
        Assert.Equal(1, Share(anna, 7));
        long gold = GoldAfter(anna, 8);
        Assert.Equal(gold - 1000, GoldAfter(anna, 9));
        rs_shot_clip_info info = anna.Ask<rs_shot_clip_info>(new rq_shot_clip_info());
        Assert.Equal((3, 24, 10), (info.shareCount, info.clipPoint, info.maxClipPoint));
        Server.Order($"money {anna.Serial} gold {-(gold - 1000)}");
        Assert.Equal(-6, Share(anna, 10));
        Leap(24);
        Assert.Equal(0, Share(anna, 10));
        Assert.Equal([1, 0, 1], anna.Ask<rs_shot_clip_list>(new rq_shot_clip_list { shotClipId = [7, 77, 10] }).clipStatus);
    }

    [Fact]
    public void Shots_that_no_client_would_share_are_refused()
    {
        TestGame anna = SignIn("Anna");
        Assert.Equal(-3, Share(anna, 1, badges: 0b1111));
        Assert.Equal(-3, Share(anna, 1, badges: 1 << 11));
        Assert.Equal(-1, Share(anna, 1, game: 3));
        Assert.Equal(-1, Share(anna, 1, content: []));
        Assert.Equal(-1, Share(anna, 1, content: [255, 255, 255, 127, .. "BZh9"u8]));
        Assert.Equal(0, Share(anna, 1));
    }

    [Fact]
    public void Other_players_can_watch_a_shared_shot_after_a_restart_and_like_it_once()
    {
        TestGame anna = SignIn("Anna"), ben = SignIn("Ben");
        Share(anna, 7);
        long serial = Find(ben, anna.Serial).Serial;
        Restart();
        (anna, ben) = (Return(anna), Return(ben));
        rs_play_share_shot played = ben.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = serial });
        Assert.Equal((0, serial), (played.result, played.clipSerial));
        Assert.Equal(record, played.metaData);
        int before = Find(ben, anna.Serial).Likes;
        Assert.Equal((0, before + 1), Like(ben, serial));
        Assert.Equal((2, before + 1), Like(ben, serial));
        Assert.Equal((3, before + 1), Like(anna, serial));
        Assert.Equal(1, Like(ben, 999_999).Result);
        Assert.Equal(1, ben.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = 999_999 }).result);
        Assert.Equal(before + 1, Find(anna, anna.Serial).Likes);
    }

    [Fact]
    public void When_too_many_shots_are_shared_one_that_nobody_likes_gives_way()
    {
        TestGame anna = SignIn("Anna"), ben = SignIn("Ben");
        Share(anna, 7);
        Share(ben, 7);
        long liked = Find(ben, anna.Serial).Serial, other = Find(anna, ben.Serial).Serial;
        Like(ben, liked);
        Server.Do(static work =>
        {
            for (int shot = 0; shot < 999; shot++) ShotRound.Current(work).Add(new() { Serial = work.NewSerial(), Player = 17 });
        });
        Assert.Equal([0, 1], new[] { liked, other }.Select(serial => anna.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = serial }).result));
    }

    [Fact]
    public void Lists_hold_the_chosen_group_and_game_the_most_liked_first()
    {
        TestGame anna = SignIn("Anna"), ben = SignIn("Ben"), cleo = SignIn("Cleo");
        foreach ((TestGame one, int country) in new[] { (anna, 69), (ben, 69), (cleo, 70) }) one.Ask(new rq_set_location { location = country });
        Server.Order($"befriend {anna.Serial} {cleo.Serial}");
        foreach (TestGame one in new[] { anna, ben }) Server.Order($"joinclub {one.Serial} Seven Corners");
        foreach (TestGame one in new[] { ben, cleo }) Share(one, 1, game: NineBall);
        Server.Order("shareshots 1000");
        Assert.Equal([cleo.Serial], Sharers(anna, Friends, NineBall));
        Assert.Contains(ben.Serial, Sharers(anna, Club, NineBall));
        Assert.DoesNotContain(cleo.Serial, Sharers(anna, Club, NineBall));
        Assert.Contains(ben.Serial, Sharers(anna, Country, NineBall));
        Assert.DoesNotContain(cleo.Serial, Sharers(anna, Country, NineBall));
        Assert.Empty(Sharers(anna, Friends, Carom));
        for (int game = EightBall; game <= Carom; game++)
        {
            rs_share_shot_list first = Page(anna, All, game, 0), second = Page(anna, All, game, 10);
            Assert.Equal(20, first.clipSerial.Concat(second.clipSerial).Distinct().Count());
            int[] likes = [.. first.recommandedCount, .. second.recommandedCount];
            Assert.Equal(likes.OrderDescending(), likes);
            Assert.Equal((likes[0], first.totalCount, 10), (second.maxRecommandedCount, second.totalCount, second.start));
            Assert.True(first.totalCount > 300);
        }
    }

    [Fact]
    public void After_a_week_the_most_liked_shots_are_the_best_and_a_new_round_begins()
    {
        TestGame anna = SignIn("Anna"), ben = SignIn("Ben");
        Assert.Equal(3, ben.Ask<rs_best_shot_list>(new rq_best_shot_list { modeType = Carom }).clipSerial.Count);
        Share(anna, 7);
        long serial = Find(ben, anna.Serial).Serial;
        for (int i = 0; i < 60; i++) Like(SignIn($"Guest {i}"), serial);
        int round = anna.Ask<rs_shot_clip_info>(new rq_shot_clip_info()).roundId;
        Leap(7 * 24);
        (anna, ben) = (Return(anna), Return(ben));
        rs_shot_clip_info info = anna.Ask<rs_shot_clip_info>(new rq_shot_clip_info());
        Assert.Equal((round + 1, 0, 0), (info.roundId, info.clipPoint, info.shareCount));
        rs_best_shot_list best = ben.Ask<rs_best_shot_list>(new rq_best_shot_list { modeType = EightBall });
        Assert.Equal((anna.Serial, serial), (best.userSerial[0], best.clipSerial[0]));
        Assert.Equal([3, 2, 2], best.clipStatus);
        Assert.Equal([3], anna.Ask<rs_shot_clip_list>(new rq_shot_clip_list { shotClipId = [7] }).clipStatus);
        Assert.Equal(2, Share(anna, 7));
        Assert.Equal(record, ben.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = serial }).metaData);
        Server.Order("endshots");
        Assert.Equal(1, ben.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = serial }).result);
        Assert.Equal(0, Share(anna, 7));
    }

    [Fact]
    public void Every_ten_points_for_shared_shots_bring_a_reward_up_to_three_times()
    {
        TestGame anna = SignIn("Anna");
        Assert.Equal(2, anna.Ask<rs_share_shot_point_reward>(new rq_share_shot_point_reward()).result);
        Server.Order($"shotpoints {anna.Serial} 34");
        anna.Listen();
        for (int step = 1; step <= 3; step++)
        {
            List<Message> heard = anna.Ask(new rq_share_shot_point_reward());
            Assert.Equal(
                [nameof(rs_user_update), nameof(rs_share_shot_point_reward), nameof(rs_shot_clip_info), nameof(rs_reward_item_list)],
                heard.Select(static message => message.GetType().Name));
            Assert.Equal((step, 34 - (10 * step)), (((rs_shot_clip_info)heard[2]).clipPointStep, ((rs_shot_clip_info)heard[2]).clipPoint));
            Assert.Equal(2, ((rs_reward_item_list)heard[3]).itemIndex.Count);
        }

        Assert.Equal(1, anna.Ask<rs_share_shot_point_reward>(new rq_share_shot_point_reward()).result);
    }

    static long GoldAfter(TestGame player, long clip)
    {
        player.Ask(new rq_shot_clip_share { shotClipId = clip, metaData = [.. record] });
        return player.Heard.OfType<rs_user_update>().Single().coin;
    }

    static int Share(TestGame player, long clip, int game = EightBall, int badges = 0, byte[]? content = null) => player.Ask<rs_shot_clip_share>(
        new rq_shot_clip_share { shotClipId = clip, clipType = game, symbolMask = badges, metaData = [.. content ?? record] }).result;

    static (int Result, int Likes) Like(TestGame player, long serial)
    {
        var answer = player.Ask<rs_share_shot_recommand>(new rq_share_shot_recommand { clipSerial = serial });
        return (answer.result, answer.recommandedCount);
    }

    static rs_share_shot_list Page(TestGame player, int group, int game, int start, int count = 10) =>
        player.Ask<rs_share_shot_list>(new rq_share_shot_list { groupType = group, modeType = game, searchWord = "", start = start, count = (sbyte)count });

    static IEnumerable<long> Sharers(TestGame player, int group, int game) => Page(player, group, game, 0, 20).userSerial;

    static (long Serial, int Likes) Find(TestGame player, long sharer)
    {
        rs_share_shot_list list = Page(player, All, EightBall, 0, 20);
        int row = list.userSerial.IndexOf(sharer);
        return (list.clipSerial[row], list.recommandedCount[row]);
    }
}

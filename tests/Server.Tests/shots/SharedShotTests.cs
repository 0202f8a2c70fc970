/*
 * Drives the sharing of shots through its whole life: sharing and its price, watching, likes,
 * ranked lists, the weekly change of rounds and the rewards. The tests act as players through the
 * small helpers at the end (Share, Like, Page, Find), which send one request and reduce the answer
 * to the values that matter. Made-up players like shots too, so many checks compare with a count
 * read just before instead of a fixed number. After a restart, and where much time is skipped, the
 * tests sign their players in again before they go on. Result codes appear as plain numbers, and
 * their meaning follows from the case that brings them about.
 */
using Felthaven.Server.Shots;

namespace Felthaven.Server.Tests.Shots;

/// <summary>Shots that players share, watch and like, and the best ones of a week.</summary>
public class SharedShotTests : ServerTest
{
    /// <summary>
    /// Sent as clipType when a shot is shared and as modeType when a list is asked for, so both
    /// must use the same numbers.
    /// </summary>
    const int EightBall = 0, NineBall = 1, Carom = 2;
    const int All = 0, Friends = 1, Club = 2, Country = 3;

    /// <summary>
    /// A recording that the server accepts. Share and GoldAfter send copies of it, and the tests
    /// that watch a shot expect exactly these bytes back.
    /// </summary>
    static readonly byte[] record = [100, 0, 0, 0, .. "BZh9 whatever the game has packed"u8];

    [Fact]
    public void A_shot_costs_more_each_time_and_is_shared_once()
    {
        TestGame anna = SignIn("Anna");
        Server.RunCommand($"money {anna.Serial} gold 1200");
        Assert.Equal(0, Share(anna, 7, badges: 0b111));
        Assert.Equal(1, Share(anna, 7));
        // GoldAfter gives the balance after a share, so the difference between two calls is the
        // price of the second one: 1000 for the third shot of the day.
        long gold = GoldAfter(anna, 8);
        Assert.Equal(gold - 1000, GoldAfter(anna, 9));
        rs_shot_clip_info info = anna.Ask<rs_shot_clip_info>(new rq_shot_clip_info());
        Assert.Equal((3, 24, 10), (info.shareCount, info.clipPoint, info.maxClipPoint));
        // Her balance is gold - 1000 by now, so this takes the last of it and the next share fails
        // with -6 for want of Gold.
        Server.RunCommand($"money {anna.Serial} gold {-(gold - 1000)}");
        Assert.Equal(-6, Share(anna, 10));
        // A day later the price has gone back: the same shot is shared with an empty purse.
        SkipHours(24);
        Assert.Equal(0, Share(anna, 10));
        // A shot she has shared has status 1 and the unknown one, 77, has 0. The answers come in
        // the order of the question.
        Assert.Equal([1, 0, 1], anna.Ask<rs_shot_clip_list>(new rq_shot_clip_list { shotClipId = [7, 77, 10] }).clipStatus);
    }

    [Fact]
    public void Shots_that_no_client_would_share_are_refused()
    {
        TestGame anna = SignIn("Anna");
        // Badges are a bit mask. Three low bits pass in the test above, but four bits together are
        // refused, and so is bit 11 alone.
        Assert.Equal(-3, Share(anna, 1, badges: 0b1111));
        Assert.Equal(-3, Share(anna, 1, badges: 1 << 11));
        // One more than Carom, the last game.
        Assert.Equal(-1, Share(anna, 1, game: 3));
        Assert.Equal(-1, Share(anna, 1, content: []));
        Assert.Equal(-1, Share(anna, 1, content: [255, 255, 255, 127, .. "BZh9"u8]));
        // The same shot goes through at last, so none of the refusals has marked it as shared.
        Assert.Equal(0, Share(anna, 1));
    }

    [Fact]
    public void Other_players_can_watch_a_shared_shot_after_a_restart_and_like_it_once()
    {
        TestGame anna = SignIn("Anna"), ben = SignIn("Ben");
        Share(anna, 7);
        long serial = Find(ben, anna.Serial).Serial;
        // The new server has to read the shot and its recording from storage, and the serial must
        // still lead to them.
        Restart();
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        rs_play_share_shot played = ben.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = serial });
        Assert.Equal((0, serial), (played.result, played.clipSerial));
        Assert.Equal(record, played.metaData);
        int before = Find(ben, anna.Serial).Likes;
        // The answers are 0 for a like that counts, 2 for a second one by the same player, 3 for
        // one's own shot and 1 for an unknown serial. A refused like still reports the current
        // count, which stays at before + 1.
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
        // This one like by a real player is the whole difference between the two shots.
        Like(ben, liked);
        // Meanwhile made-up players like both shots, which doesn't count.
        SkipHours(24);
        anna = SignInAgain(anna);
        // Stores 999 shots directly, without requests, prices or recordings. With the two real
        // ones that makes 1001, and then the shot without a real like is gone (1) while the liked
        // one can still be watched (0).
        Server.Do(static context =>
        {
            for (int i = 0; i < 999; i++)
            {
                SharedShot shot = context.Get<SharedShot>(context.NewSerial());
                (shot.Player, shot.Time) = (17, context.Now);
                ShotRound.Current(context).Add(shot);
            }
        });
        Assert.Equal(
            [0, 1],
            new[] { liked, other }.Select(serial => anna.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = serial }).result));
    }

    [Fact]
    public void Lists_hold_the_chosen_group_and_game_the_most_liked_first()
    {
        TestGame anna = SignIn("Anna"), ben = SignIn("Ben"), cleo = SignIn("Cleo");
        // Each of the other two shares a different tie with Anna: Ben has her country and her
        // club, Cleo is her friend but lives elsewhere. A list that mixed up its groups would show
        // the wrong one.
        foreach ((TestGame one, int country) in new[] { (anna, 69), (ben, 69), (cleo, 70) })
            one.Ask(new rq_set_location { location = country });
        Server.RunCommand($"befriend {anna.Serial} {cleo.Serial}");
        foreach (TestGame one in new[] { anna, ben }) Server.RunCommand($"joinclub {one.Serial} Seven Corners");
        foreach (TestGame one in new[] { ben, cleo }) Share(one, 1, game: NineBall);
        Server.RunCommand("shareshots 1000");
        // Exactly one row, although a thousand shots of made-up players have just been added: they
        // are nobody's friends.
        Assert.Equal([cleo.Serial], Sharers(anna, Friends, NineBall));
        Assert.Contains(ben.Serial, Sharers(anna, Club, NineBall));
        Assert.DoesNotContain(cleo.Serial, Sharers(anna, Club, NineBall));
        Assert.Contains(ben.Serial, Sharers(anna, Country, NineBall));
        Assert.DoesNotContain(cleo.Serial, Sharers(anna, Country, NineBall));
        Assert.Empty(Sharers(anna, Friends, Carom));
        for (int game = EightBall; game <= Carom; game++)
        {
            // Two pages of ten must join without overlap or gap in the order, hence 20 different
            // serials and likes that fall across the border.
            rs_share_shot_list first = Page(anna, All, game, 0), second = Page(anna, All, game, 10);
            Assert.Equal(20, first.clipSerial.Concat(second.clipSerial).Distinct().Count());
            int[] likes = [.. first.recommandedCount, .. second.recommandedCount];
            Assert.Equal(likes.OrderDescending(), likes);
            // The second page reports the highest count of the whole list, not its own, along with
            // the same total and the start it was asked for.
            Assert.Equal((likes[0], first.totalCount, 10), (second.maxRecommandedCount, second.totalCount, second.start));
            Assert.True(first.totalCount > 300);
        }
    }

    [Fact]
    public void A_shot_stands_where_the_likes_of_all_players_put_it()
    {
        const int Shots = 300;
        TestGame anna = SignIn("Anna");
        Server.RunCommand($"shareshots {Shots}");
        // Likes grow with time, so the order is checked soon after sharing, after some hours and
        // after more than a day.
        foreach (double hours in new[] { 0.5, 4, 40 })
        {
            SkipHours(hours);
            anna = SignInAgain(anna);
            // The server counts the likes of made-up players in steps. The first page is in order even before the last one.
            int[] first = [.. Page(anna, All, EightBall, 0, 20).recommandedCount];
            Assert.Equal(first.OrderDescending(), first);
            // Gives the server time to finish counting, so that the numbers in the list are exact
            // from here on.
            PassSeconds(10);
            // Takes a sample from the whole length of the list: places 10, 30, 50 and so on.
            foreach ((long serial, int likes) in Everything(anna).Where(static (_, place) => place % 20 == 10))
            {
                // The second like is refused, and brings the exact number.
                Assert.Equal([(0, likes + 1), (2, likes + 1)], new[] { Like(anna, serial), Like(anna, serial) });
                // Reads the whole list anew, because one more like can move the shot to another
                // place.
                Assert.Contains((serial, likes + 1), Everything(anna));
            }

            (long Serial, int Likes)[] all = Everything(anna);
            // The shots are spread over three games and just one is read here, so at least a third
            // of them is expected and at most all.
            Assert.InRange(all.Length, Shots / 3, Shots);
            // Shots with equal likes stand by rising serial, which makes the order unique.
            // DistinctBy shows up a shot that came on two pages.
            Assert.Equal(
                all.DistinctBy(static row => row.Serial).OrderByDescending(static row => row.Likes).ThenBy(static row => row.Serial), all);
        }
    }

    [Fact]
    public void Shots_follow_their_player_to_another_country_and_go_with_the_account()
    {
        TestGame anna = SignIn("Anna"), ben = SignIn("Ben");
        foreach ((TestGame one, int country) in new[] { (anna, 69), (ben, 70) }) one.Ask(new rq_set_location { location = country });
        Share(ben, 1);
        Share(ben, 2);
        // Ben's two shots are part of this number, which is why it must fall by two when his
        // account goes.
        int before = Page(anna, All, EightBall, 0).totalCount;
        Assert.DoesNotContain(ben.Serial, Sharers(anna, Country, EightBall));
        ben.Ask(new rq_set_location { location = 69 });
        Assert.Equal(2, Sharers(anna, Country, EightBall).Count(player => player == ben.Serial));
        // Ben's shots have left country 70 for good, so Anna finds none of them there.
        anna.Ask(new rq_set_location { location = 70 });
        Assert.DoesNotContain(ben.Serial, Sharers(anna, Country, EightBall));
        ben.Ask(new rq_unregist_account());
        Assert.Equal(before - 2, Page(anna, All, EightBall, 0).totalCount);
        // Anna goes back to the country where Ben's shots were last seen, to make sure that this
        // list has lost them too.
        anna.Ask(new rq_set_location { location = 69 });
        Assert.DoesNotContain(ben.Serial, Sharers(anna, Country, EightBall));
    }

    /// <summary>
    /// The file is from the last release that stored all shots of a round in one object, and so are the expected lists. That release also
    /// had a shot of a deleted account, and the recording of one from an earlier round.
    /// </summary>
    [Fact]
    public void Shots_of_a_former_release_keep_their_likes_and_places()
    {
        // The moment at which the former server ended.
        SkipHours(200.5);
        // The file is put in place between the end of one server and the start of the next, so the
        // new one opens it as its own.
        Restart(() => File.Copy(Path.Combine(AppContext.BaseDirectory, "shots", "shots.db"), Database, overwrite: true));
        TestGame anna = Recover("Anna's computer"), ben = Recover("Ben's computer"), carla = Recover("Carla's computer");
        // Twelve lists of serial:likes, three games for each of the four groups in turn: the
        // fourth is Friends with EightBall, "10080:7". Equal likes stand by serial, as in 10067:18
        // 10077:18.
        Assert.Equal(
            [
                "10064:32 10069:29 10079:28 10068:24 10067:18 10077:18 10066:12 10080:7 10065:6",
                "10074:30 10073:24 10078:21 10072:18 10071:12 10070:6 10075:5",
                "10059:31 10058:25 10063:23 10062:18 10061:12 10081:11 10060:6", "10080:7", "", "10081:11",
                "10079:28 10077:18", "10078:21", "", "10079:28 10077:18", "10078:21", "",
            ],
            from list in (int[])[All, Friends, Club, Country]
            from game in (int[])[EightBall, NineBall, Carom]
            select Rows(Page(anna, list, game, 0, 20)));
        Assert.Equal(
            ["10052:107 10055:72 10044:63", "10053:130 10049:64 10048:51", "10034:64 10039:63 10038:51"],
            new[] { EightBall, NineBall, Carom }.Select(game =>
                Rows(anna.Ask<rs_best_shot_list>(new rq_best_shot_list { modeType = game }).As<rs_share_shot_list>())));
        // Status 3 marks a shot that was among the best of a round, 1 one that is shared now, and
        // 0 an unknown one.
        Assert.Equal([3, 0, 1, 1], anna.Ask<rs_shot_clip_list>(new rq_shot_clip_list { shotClipId = [1, 2, 7, 8] }).clipStatus);
        // The first four likes were given under the former release and must still be known, so
        // they are refused with 2. Carla's like for 10079 is new and raises 28 to 29.
        Assert.Equal(
            [(2, 28), (2, 7), (2, 18), (2, 18), (0, 29)],
            new[] { (anna, 10079), (ben, 10080), (ben, 10077), (carla, 10077), (carla, 10079) }.Select(static like =>
                Like(like.Item1, like.Item2)));
        // Each recording in the file ends with a byte that names its clip, so a mix-up of two
        // recordings would show. 10052 is from an earlier round, 10079 from the current one.
        foreach ((long serial, byte clip) in new[] { (10052L, (byte)1), (10079L, (byte)7) })
            Assert.Equal(
                [100, 0, 0, 0, .. "BZh9"u8, clip], carla.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = serial }).metaData);
        Server.RunCommand("endshots");
        PassSeconds(3);
        // The rows are listed after the server has ended, when all its changes are stored. The
        // recording of 10052 must be gone as well, since its round is no longer the last.
        Restart(() =>
        {
            // Of the ended round, only the best shots are left.
            Assert.Equal([10078, 10079], ListRows().Where(static row => row.Kind == "ShotRecord").Select(static row => row.Number));
            Assert.DoesNotContain(ListRows("scores"), static row => row.Kind.StartsWith("Shots 1", StringComparison.Ordinal));
        });

        static string Rows(rs_share_shot_list page) =>
            string.Join(' ', page.clipSerial.Zip(page.recommandedCount, static (shot, likes) => $"{shot}:{likes}"));
    }

    [Fact]
    public void After_a_week_the_most_liked_shots_are_the_best_and_a_new_round_begins()
    {
        TestGame anna = SignIn("Anna"), ben = SignIn("Ben");
        Assert.Equal(3, ben.Ask<rs_best_shot_list>(new rq_best_shot_list { modeType = Carom }).clipSerial.Count);
        Share(anna, 7);
        long serial = Find(ben, anna.Serial).Serial;
        // A player can like a shot once, so it takes many guests to lift it above those of the
        // made-up players.
        for (int i = 0; i < 60; i++) Like(SignIn($"Guest {i}"), serial);
        int round = anna.Ask<rs_shot_clip_info>(new rq_shot_clip_info()).roundId;
        // A round lasts a week. Points and the number of shares start again at 0 with the next
        // one.
        SkipHours(7 * 24);
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        rs_shot_clip_info info = anna.Ask<rs_shot_clip_info>(new rq_shot_clip_info());
        Assert.Equal((round + 1, 0, 0), (info.roundId, info.clipPoint, info.shareCount));
        rs_best_shot_list best = ben.Ask<rs_best_shot_list>(new rq_best_shot_list { modeType = EightBall });
        Assert.Equal((anna.Serial, serial), (best.userSerial[0], best.clipSerial[0]));
        // The winner sees nothing here: Ben asks, and has status 3 for the shot that he may be
        // shown as the first and 2 for the others.
        Assert.Equal([3, 2, 2], best.clipStatus);
        Assert.Equal([3], anna.Ask<rs_shot_clip_list>(new rq_shot_clip_list { shotClipId = [7] }).clipStatus);
        // While the shot is among the best of the last round, it can't be shared again. Once a
        // further round has ended, its serial is unknown and sharing works.
        Assert.Equal(2, Share(anna, 7));
        Assert.Equal(record, ben.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = serial }).metaData);
        Server.RunCommand("endshots");
        Assert.Equal(1, ben.Ask<rs_play_share_shot>(new rq_play_share_shot { clipSerial = serial }).result);
        Assert.Equal(0, Share(anna, 7));
    }

    [Fact]
    public void Every_ten_points_for_shared_shots_bring_a_reward_up_to_three_times()
    {
        TestGame anna = SignIn("Anna");
        Assert.Equal(2, anna.Ask<rs_share_shot_point_reward>(new rq_share_shot_point_reward()).result);
        Server.RunCommand($"shotpoints {anna.Serial} 34");
        anna.Listen();
        for (int step = 1; step <= 3; step++)
        {
            List<Message> heard = anna.Ask(new rq_share_shot_point_reward());
            Assert.Equal(
                [nameof(rs_user_update), nameof(rs_share_shot_point_reward), nameof(rs_shot_clip_info), nameof(rs_reward_item_list)],
                heard.Select(static message => message.GetType().Name));
            // Each reward takes ten points: 34 becomes 24, 14 and 4, while the step rises from 1
            // to 3.
            Assert.Equal((step, 34 - (10 * step)), (((rs_shot_clip_info)heard[2]).clipPointStep, ((rs_shot_clip_info)heard[2]).clipPoint));
            Assert.Equal(2, ((rs_reward_item_list)heard[3]).itemIndex.Count);
        }

        // She has 4 points left, yet the answer is 1 and not the 2 she got at first for lack of
        // points: the three rewards of the round are used up.
        Assert.Equal(1, anna.Ask<rs_share_shot_point_reward>(new rq_share_shot_point_reward()).result);
    }

    static long GoldAfter(TestGame player, long clip)
    {
        player.Ask(new rq_shot_clip_share { shotClipId = clip, metaData = [.. record] });
        // Single demands exactly one update of the purse for a share, so the balance can't be
        // taken from an earlier message.
        return player.Heard.OfType<rs_user_update>().Single().coin;
    }

    static int Share(TestGame player, long clip, int game = EightBall, int badges = 0, byte[]? content = null)
    {
        // A missing content stands for the usual recording. An empty array isn't null, so it is
        // sent as it is and tests the refusal.
        rq_shot_clip_share shared = new() { shotClipId = clip, clipType = game, symbolMask = badges, metaData = [.. content ?? record] };
        return player.Ask<rs_shot_clip_share>(shared).result;
    }

    static (int Result, int Likes) Like(TestGame player, long serial)
    {
        var answer = player.Ask<rs_share_shot_recommand>(new rq_share_shot_recommand { clipSerial = serial });
        return (answer.result, answer.recommandedCount);
    }

    /// <summary>
    /// The message holds the count as a signed byte, so it must not exceed 127.
    /// </summary>
    static rs_share_shot_list Page(TestGame player, int group, int game, int start, int count = 10) => player.Ask<rs_share_shot_list>(
        new rq_share_shot_list { groupType = group, modeType = game, searchWord = "", start = start, count = (sbyte)count });

    /// <summary>All rows of a list, page by page.</summary>
    static (long Serial, int Likes)[] Everything(TestGame player)
    {
        List<(long, int)> rows = [];
        // The number of rows read so far is the start of the next page, and the first empty page
        // ends the loop.
        while (Page(player, All, EightBall, rows.Count, 20) is { clipSerial.Count: > 0 } page)
            rows.AddRange(page.clipSerial.Zip(page.recommandedCount));
        return [.. rows];
    }

    /// <summary>
    /// Looks at the first 20 rows and gives one entry for each shot, so a player with two shots
    /// there comes twice.
    /// </summary>
    static IEnumerable<long> Sharers(TestGame player, int group, int game) => Page(player, group, game, 0, 20).userSerial;

    static (long Serial, int Likes) Find(TestGame player, long sharer)
    {
        rs_share_shot_list list = Page(player, All, EightBall, 0, 20);
        // The sharer's shot must be among the first 20 of EightBall. Otherwise IndexOf gives -1
        // and the next line throws. With several shots, the best placed one is found.
        int row = list.userSerial.IndexOf(sharer);
        return (list.clipSerial[row], list.recommandedCount[row]);
    }
}

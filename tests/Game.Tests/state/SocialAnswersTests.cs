/*
 * Checks the lists that arrive in pages, such as friends, mails and rankings, and the progress of
 * missions. Pages may overlap or repeat, since players and mails move while they are sent, so
 * entries are matched by serial. Friends and mails finish with an end message, which has to be
 * heard before the result is read. Small builders at the end fill the parallel columns of the
 * messages.
 */
namespace Felthaven.Game.Tests.State;

/// <summary>Friends, mails, rankings and missions.</summary>
public sealed class SocialAnswersTests : StateTest
{
    [Fact]
    public void A_friend_on_two_pages_counts_once()
    {
        int ready = 0;
        ReferenceManager.GameFriendDataReady += () => ready++;
        // Friend 6 is on both pages but is kept once, and the ready event comes once for the whole
        // list, not once per page.
        Hear(Friends(5, 6), Friends(6, 7), new rs_friend_list_end());
        Assert.Equal([5, 6, 7], State.GameFriends.Select(friend => friend.userSerial));
        Assert.Equal((5, 1), (State.GameFriends[0].grade, ready));
    }

    [Fact]
    public void Mails_arrive_together_and_each_once()
    {
        Document.Instant.Table.Put(
            new BS_SHOPTABLE { index = 1, shop_Group = BS_DATA.ESHOP_SHOP_GROUP.CHARACTER }, new BS_SHOPTABLE { index = 2 });
        // Mail 5 comes twice with different types, and the first copy wins: type 8 with item 1
        // leads to the character product. Item 2 has no such group, so mail 7 gives false.
        Hear(Mails(0, (5, 8, 1), (7, 8, 2)), Mails(1, (5, 2, 1), (9, 2, 1)), new rs_post_list_end());
        Assert.Equal(
            [(9L, false), (7L, false), (5L, true)],
            ReceivePostMenuModel.Instant.PostData.Select(mail => (mail.PostSerial, mail.GachaTypeIsCharacter)));
        Assert.Equal(3, State.PostCount);
        // A notice of new mail carries no mail, so only the counts rise, from 3 to 4.
        Hear(new rs_new_post());
        Assert.Equal((4, 4, true), (State.PostCount, ReceivePostMenuModel.Instant.Waiting, State.isCheckPost));

        // All mails are collected at once: their diamonds are added up, and a cue gets a card of its own.
        Hear(new rs_read_post_list
        {
            result = [1, 0, 0, 0],
            postSerial = [5, 7, 8, 9],
            postType = [1, 1, 1, 2],
            itemIndex = [1, 2, 2, 1101],
            itemParam1 = [10, 20, 5, 1],
            itemParam2 = [0, 0, 0, 0],
        });
        Assert.Equal([(ReceiveItemType.CASH, 25L)], ReceivePostMenuModel.Instant.Names.Select(static read => (read.Kind, read.ItemAmount)));
        Assert.Equal([(9L, ReceiveItemType.CUE)], ReceivePostMenuModel.Instant.Cards.Select(static read => (read.PostSerial, read.Kind)));
    }

    /// <summary>Friends send up to a hundred presents a day, and mail is kept for thirty days.</summary>
    [Fact]
    public void A_month_of_mail_is_opened_with_one_press()
    {
        const int Count = 3000, Page = 50;
        IEnumerable<long> serials = Enumerable.Range(1, Count).Select(static serial => (long)serial);
        // 3000 mails in chunks of 50 make 60 pages, and the chunk's position is its page number.
        Hear([.. serials.Chunk(Page).Select(static (some, page) => Mails(page, [.. some.Select(static serial => (serial, 1, 1))]))]);
        Hear(new rs_post_list_end());
        Asked();
        Assert.True(ReceivePostMenuModel.Instant.OpenAll());
        Run(0.02);
        // Sorted, the requested serials must equal the full list: none missing and none twice,
        // however they are split among requests.
        Assert.Equal(serials, Requests<rq_read_post_list>().SelectMany(static request => request.postSerial).Order());
        Asked();
        // The connection was lost before the answers came.
        ReceivePostMenuModel.Instant.AskAgain();
        Run(0.02);
        Assert.Equal(Count, Requests<rq_read_post_list>().Sum(static request => request.postSerial.Count));
    }

    [Fact]
    public void The_number_of_mails_is_asked_for_once_a_minute()
    {
        NetworkSession.Instant.On_rq_post_count();
        NetworkSession.Instant.On_rq_post_count();
        Assert.Equal([nameof(rq_post_count)], Asked());
        // Four steps of 15.1 seconds make 60.4, just over the minute. The rs_alive in each step
        // keeps the session from going longer without a message.
        for (int quarter = 0; quarter < 4; quarter++)
        {
            Run(15.1);
            Hear(new rs_alive());
        }

        Asked();
        NetworkSession.Instant.On_rq_post_count();
        Assert.Contains(nameof(rq_post_count), Asked());
    }

    [Fact]
    public void A_ranking_stays_in_order_when_players_move_between_its_pages()
    {
        RankingMenuModel model = RankingMenuModel.Instant;
        // Player 12 has dropped from rank 2 to 3 between the pages. The later rank replaces the
        // earlier one, and the repeated page adds nothing.
        Hear(Ranks(0, (11, 1), (12, 2)), Ranks(2, (12, 3), (Me, 4)), Ranks(2, (12, 3), (Me, 4)));
        Assert.Equal([(11L, 1), (12L, 3), (Me, 4)], model.rankingData[0].Select(row => (row.userSerial, row.rank)));
        Assert.Null(model.OwnOf(RankType.KAKAO));
        // Start -1 marks the player's own row, which the ordinary pages don't set even when they
        // contain the player. An empty one leaves the known row in place.
        Hear(Ranks(-1, (Me, 4)), Ranks(-1));
        Assert.True(model.OwnOf(RankType.KAKAO) is { myRankData: true, rank: 4 });
    }

    [Fact]
    public void Stages_are_reached_in_order_and_mastered_by_stars()
    {
        MissionModel missions = MissionModel.Instant;
        Assert.Equal((0, false), (missions.GetLastMissionStage(1), missions.GetLastMissionStageClear(1)));
        // Stage 3 has no stars yet: it is reached but not cleared.
        Hear(new rs_load_mission_stages { groupid = 1, stages = [1, 2, 3], stars = [3, 1, 0] });
        Assert.Equal((3, false), (missions.GetLastMissionStage(1), missions.GetLastMissionStageClear(1)));
        // Stage 4 was not in the list and is added as the last one. Stage 2 is finished with 0
        // stars, which replaces its 1 without changing the last stage.
        Hear(
            new rs_mission_stage_complete { groupid = 1, stageid = 4, stars = 2 },
            new rs_mission_stage_complete { groupid = 1, stageid = 2 });
        Assert.Equal(
            (4, true, 0),
            (missions.GetLastMissionStage(1), missions.GetLastMissionStageClear(1), missions.FindMissionStageData(1, 2)!.stars));
    }

    /// <summary>
    /// The daily missions are 2000 to 2999, both included.
    /// </summary>
    [Theory, InlineData(1999, false), InlineData(2000, true), InlineData(2999, true), InlineData(3000, false)]
    public void Progress_of_a_daily_mission_requests_the_state_of_all_missions(int mission, bool asks)
    {
        Hear(new rs_set_mission_amount { missionIndex = mission });
        Assert.Equal(asks ? [nameof(rq_mission_status)] : [], Asked());
    }

    [Fact]
    public void Stages_and_steps_travel_as_small_numbers()
    {
        // The numbers wrap to 16 and 8 bits: 70000 - 65536 = 4464 and 300 - 256 = 44.
        NetworkSession.Instant.On_rq_step_mission_stage(1, 70000, 300, 1);
        Assert.True(Request<rq_step_mission_stage>() is { groupid: 1, stageid: 4464, stepid: 44, result: 1 });
    }

    /// <summary>
    /// The grade 0x105 has a higher byte set on purpose, so that the test sees it cut to 5.
    /// </summary>
    static rs_friend_list Friends(params long[] serials) => new()
    {
        userSerial = [.. serials],
        nickName = [.. serials.Select(_ => "")],
        profile = [.. serials.Select(_ => "")],
        location = [.. serials.Select(_ => 1)],
        grade = [.. serials.Select(_ => 0x105)],
        lv = [.. serials.Select(_ => 1)],
        score = [.. serials],
        lastBattleTime = [.. serials],
    };

    /// <summary>
    /// Several columns share one list object, so changing one of them in a test would change the
    /// others as well.
    /// </summary>
    static rs_post_list Mails(int page, params (long Serial, int Type, int Item)[] mails)
    {
        List<int> ones = [.. mails.Select(_ => 1)];
        List<string> texts = [.. mails.Select(_ => "")];
        List<long> serials = [.. mails.Select(mail => mail.Serial)];
        return new()
        {
            pageIndex = page,
            postSerial = serials,
            fromSerial = serials,
            fromNickName = texts,
            fromProfile = texts,
            message = texts,
            grade = ones,
            lv = ones,
            sendType = ones,
            postType = [.. mails.Select(mail => mail.Type)],
            itemIndex = [.. mails.Select(mail => mail.Item)],
            itemParam1 = ones,
            itemParam2 = ones,
            remainTime = serials,
        };
    }

    static rs_rb_ranklist Ranks(int start, params (long Serial, int Rank)[] rows)
    {
        List<int> ones = [.. rows.Select(_ => 1)];
        List<string> texts = [.. rows.Select(_ => "")];
        return new()
        {
            start = start,
            userSerial = [.. rows.Select(row => row.Serial)],
            nickname = texts,
            profile = texts,
            location = ones,
            grade = ones,
            level = ones,
            battleScore = [.. rows.Select(_ => 1L)],
            rank = [.. rows.Select(row => row.Rank)],
        };
    }
}

/*
 * Requests rankings from the menu model, answers with rows in the server's form and checks the
 * lists that the model makes of them. Hear delivers messages to the game, while Asked and Requests
 * show what the game has sent. Rows and Of build the answers, so the tests name just serials,
 * scores and ranks. A start of -1 marks the player's own row, and other starts are positions in
 * the list. The model is shared state, so the order of requests and answers within a test matters.
 */
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Rankings;

/// <summary>Rankings, as the game puts them together from the server's rows.</summary>
public sealed class RankingTests : StateTest
{
    /// <summary>
    /// The messages carry the kind of ranking as a number, and the same number is the index into
    /// rankingData.
    /// </summary>
    const int Everybody = (int)RankType.KAKAO, League = (int)RankType.LEAGUE, Area = (int)RankType.AREA, Friends = (int)RankType.FRIEND;

    static RankingMenuModel Model => RankingMenuModel.Instant;

    [Fact]
    public void Late_answers_of_another_tab_change_only_their_own_ranking()
    {
        Model.RequestRankData(RankType.LEAGUE);
        Model.ResetData();
        Model.RequestRankData(RankType.AREA);
        // These answers belong to the League tab, which the player has left: its first page, the
        // own row and an empty second page. They must not pass for an answer to Area.
        Hear(Rows(League, 0, (11, 300, 1), (Me, 200, 2)), Rows(League, -1, (Me, 200, 9)), Rows(League, 20));
        Assert.False(Model.HasAnswer(RankType.AREA));
        // The player has changed tabs back and forth, so the first page comes twice.
        Hear(Rows(Area, 0, (12, 300, 1)), Rows(Area, -1, (Me, 0, 0)), Rows(Area, 0, (12, 350, 1)));
        // The repeated page replaces the first, so there is one row with the newer score of 350
        // and not two rows.
        Assert.Equal([(12L, 350L)], Model.rankingData[Area].Select(row => (row.userSerial, row.score)));
        // For League the own rank is 2, as on the page, although the separate own row said 9. For
        // Area the own row came with rank 0, which gives a row marked as falseData.
        Assert.Equal(
            (2, 0, true), (Model.OwnOf(RankType.LEAGUE)!.rank, Model.OwnOf(RankType.AREA)!.rank, Model.OwnOf(RankType.AREA)!.falseData));
        // Throws away the requests so far, so that the checks below see new ones alone.
        Asked();
        Model.RequestRankData(RankType.LEAGUE);
        // League has already had an empty page and asks for nothing more. Area has had none and
        // asks again.
        Assert.Empty(Asked());
        Model.RequestRankData(RankType.AREA);
        Assert.NotEmpty(Asked());
    }

    [Fact]
    public void A_ranking_ends_after_a_hundred_rows()
    {
        List<int> starts = [];
        // Six rounds for five pages: the last one shows that the model stops by itself.
        for (int page = 0; page < 6; page++)
        {
            Model.RequestRankData(RankType.KAKAO);
            // The filter drops requests for the own row, whose start is -1.
            starts.AddRange(Sent().Where(static request => request.start >= 0).Select(static request => request.start));
            // Page 2, for example, holds serials 3040 to 3059 with scores 860 down to 841 and
            // ranks 41 to 60.
            Hear(Rows(Everybody, page * 20, [.. Enumerable.Range(page * 20, 20).Select(static i => (3000L + i, 900L - i, i + 1))]));
        }

        Assert.Equal([0, 20, 40, 60, 80], starts);
        // The sixth round delivered rows that nobody had asked for, and they were not added.
        Assert.Equal(100, Model.rankingData[Everybody].Count);
    }

    /// <param name="own">The player's own score.</param>
    /// <param name="order">Serials of the player and three friends, the best first.</param>
    [Theory]
    [InlineData(600, new long[] { 22, 23, Me, 21 })]
    [InlineData(0, new long[] { 22, 23, 21, Me })]
    public void Friends_are_ranked_as_soon_as_all_answers_have_come(long own, long[] order)
    {
        Model.RequestRankData(RankType.FRIEND);
        Hear(Rows(Friends, -1, (Me, own, own == 0 ? 0 : 1)), Of(new rs_friend_list(), (21, 500), (22, 900)), new rs_friend_list_end());
        // One of the two friend lists has ended, but the ranking has no answer until the other has
        // ended as well.
        Assert.False(Model.HasAnswer(RankType.FRIEND));
        // Friend 22 is in both lists, here with 100 and before with 900. The ranking must hold
        // that friend once.
        rs_facebook_friend_list network = new() { facebookID = [1, 2], elapsePresentTime = [0, 0] };
        (network.userSerial, network.score, network.nickName, network.profile) = ([22, 23], [100, 700], ["Ben", "Cleo"], ["", ""]);
        (network.location, network.grade, network.lv, network.lastBattleTime) = ([1, 1], [101, 101], [1, 1], [0, 0]);
        Hear(network, new rs_facebook_friend_list_end());
        List<Ranking> ranking = Model.rankingData[Friends];
        // With an own score of 600 the order is 900, 700, 600, 500. With 0 the player comes last.
        Assert.Equal(order, ranking.Select(row => row.userSerial));
        Assert.Equal([1, 2, 3, 4], ranking.Select(row => row.rank));
        Assert.Equal(900, ranking[0].score);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_won_match_or_race_that_leads_past_a_friend_shows_both_in_the_lobby(bool isRace)
    {
        // The first look puts the player third, behind 900 and 500. There is no earlier standing
        // to compare with, so nobody has been overtaken.
        Look(own: 100);
        Assert.Null(FriendReversePopupModel.Instant.Overtaken);
        Hear(isRace ? new rs_race_result { winnerSerial = Me } : new rs_pvp_result { winnerSerial = Me });
        Look(own: 600);
        FriendReversePopupModel passed = FriendReversePopupModel.Instant;
        // With 600 the player moves up to rank 2 and friend 21, with 500, falls to rank 3. Both
        // rows show the new ranks.
        Assert.Equal((Me, 2, 21L, 3), (passed.Own!.userSerial, passed.Own.rank, passed.Overtaken!.userSerial, passed.Overtaken.rank));

        void Look(long own)
        {
            Model.RequestRankData(RankType.FRIEND);
            Hear(
                Rows(Friends, -1, (Me, own, 1)), Of(new rs_friend_list(), (21, 500), (22, 900)),
                new rs_friend_list_end(), new rs_facebook_friend_list_end());
        }
    }

    /// <summary>
    /// Returns the ranking requests since the last call. They are copied into an array before Asked
    /// clears the record; in the other order they would be lost.
    /// </summary>
    IEnumerable<rq_rb_ranklist> Sent()
    {
        rq_rb_ranklist[] sent = [.. Requests<rq_rb_ranklist>()];
        Asked();
        return sent;
    }

    /// <summary>
    /// Fills an empty friend list. Columns that don't matter here share one list each, and
    /// lastBattleTime borrows the serials because it needs numbers of the same count.
    /// </summary>
    static rs_friend_list Of(rs_friend_list list, params (long Serial, long Score)[] friends)
    {
        List<int> ones = [.. friends.Select(static _ => 101)];
        List<string> texts = [.. friends.Select(static _ => "")];
        (list.userSerial, list.score) =
            ([.. friends.Select(static friend => friend.Serial)], [.. friends.Select(static friend => friend.Score)]);
        (list.nickName, list.profile, list.location, list.grade, list.lv) = (texts, texts, ones, ones, ones);
        list.lastBattleTime = list.userSerial;
        return list;
    }

    /// <summary>
    /// Builds one page of a ranking, or the own row if start is -1. Without rows it is an empty
    /// page. RankingMenuTests uses it too.
    /// </summary>
    internal static rs_rb_ranklist Rows(int type, int start, params (long Serial, long Score, int Rank)[] rows)
    {
        List<int> ones = [.. rows.Select(static _ => 101)];
        List<string> texts = [.. rows.Select(static _ => "")];
        return new()
        {
            rankType = type,
            start = start,
            userSerial = [.. rows.Select(static row => row.Serial)],
            nickname = texts,
            profile = texts,
            location = ones,
            grade = ones,
            level = ones,
            battleScore = [.. rows.Select(static row => row.Score)],
            rank = [.. rows.Select(static row => row.Rank)],
        };
    }
}

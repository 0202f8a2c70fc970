namespace Felthaven.Game.Tests.Rankings;

public sealed class RankingMenuTests : GameTest
{
    const int Page = 20, Own = 24;

    [Fact]
    public void The_own_row_leaves_the_foot_of_the_list_once_its_place_comes_into_view()
    {
        Hand hand = new();
        OpenPlace("home");
        hand.Run(1);
        ReferenceManager.ShowRankingMenu();
        hand.Run(0.5);
        SendRanks(0, [.. Enumerable.Range(1, Page)]);
        // Two players have climbed from the second page to the first since that was sent. So they are in neither, and the others stand
        // lower.
        SendRanks(Page, [.. Enumerable.Range(Page + 1, Page)], climbed: 2);
        SendRanks(-1, [Own]);
        hand.Run(0.5);
        Assert.True(Rests());
        for (int pull = 0; pull < 4; pull++) hand.Drag(new(800, 250), new(800, 550));
        hand.Run(2);
        Assert.False(Rests());

        bool Rests() => hand.Find("Own row") != null;
    }

    static void SendRanks(int start, int[] ranks, int climbed = 0)
    {
        IEnumerable<(long Player, long Score, int Rank)> rows =
            ranks.Select(rank => (rank == Own ? NetData.Instant.GetMySerialID() : 3000L + rank - climbed, 9000L - rank, rank));
        NetworkSession.Instant.NetworkEvent.Call_rs_rb_ranklist(RankingTests.Rows((int)RankType.LEAGUE, start, [.. rows]));
    }
}

/*
 * Follows the rankings from server commands to the client's menu: the news on opening, the tabs,
 * the loading of further rows, the turn of the week and the place of the scrolled list. Tests move
 * the server's time or scores, open the menu and then wait with Until or look after a fixed run.
 * Rows and Most read the league's data in the client's model, whichever tab is shown, while Place,
 * ScrollDown and OwnRowRests work on what is on the screen. These helpers run inside the client,
 * and those that use List need an open ranking.
 */
namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>The week's rankings, from the server to the screen.</summary>
public sealed class RankingTests : TogetherTest
{
    const string Ranking = Say.Ranking, Ok = Say.Ok, Yesterday = Say.YesterdayInThe,
        MovesUp = Say.WellPlayedYouMoveUp, NewSeason = Say.NewSeason;

    [Fact]
    public void Opening_the_rankings_reports_yesterday_the_past_week_and_the_new_season_once()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"league {account} 103");
        Server.RunCommand($"endday {account} 12 20");
        Server.RunCommand($"endweek {account} 3");
        Run(1);
        // Nothing opens by itself.
        Assert.False(anna.Ask(Seat.Reads, Yesterday));
        anna.Do(Seat.Press, Ranking);
        // Checks the order as well: each text must appear, be closed by its button and be gone
        // before the next is awaited.
        foreach ((string text, string button) in new[] { (Yesterday, Ok), (MovesUp, Ok), (NewSeason, Ok) })
        {
            Until("the news is shown", () => anna.Ask(Seat.Reads, text));
            Run(1);
            anna.Do(Seat.Press, button);
            Run(1);
            Assert.False(anna.Ask(Seat.Reads, text));
        }

        anna.Do(static () => Seat.Hand.Press("Back"));
        Run(1);
        anna.Do(Seat.Press, Ranking);
        Run(2);
        // Yesterday's report came first before, so it is the one that would be in front if the
        // news were told again.
        Assert.False(anna.Ask(Seat.Reads, Yesterday));
    }

    [Fact]
    public void Four_tabs_scroll_to_a_hundred_players_with_the_own_row_at_the_foot()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand("hours 80");
        Server.RunCommand($"winnings {account} 1000");
        Server.RunCommand($"endday {account} 0");
        anna.Do(Seat.Press, Ranking);
        Run(1);
        // Area, friends, all players and back, faster than the server answers.
        foreach (string tab in new[] { Say.Area, Say.Friends, Say.AllPlayers, Say.League }) anna.Do(Seat.Press, tab);
        // No scrolling has happened yet, so only the first 20 rows may be there, even though
        // answers for the other tabs can arrive after the league has been chosen again.
        Until("the league is ranked", () => anna.Ask(Rows) == 20 && anna.Ask(OwnRowRests));
        // The condition scrolls by itself: each try goes to the foot of the list, which makes it
        // fetch more rows.
        Until("a hundred have come", () =>
        {
            anna.Do(ScrollDown);
            return anna.Ask(Rows) >= 100;
        });
        // Going to the foot once more must bring nothing further, so the count has to be exactly
        // 100 and not just at least that.
        anna.Do(ScrollDown);
        Run(1);
        Assert.Equal(100, anna.Ask(Rows));
    }

    [Fact]
    public void Rankings_that_are_open_when_the_week_ends_go_on_with_the_new_one()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("hours 80");
        anna.Do(Seat.Press, Ranking);
        Until("the league is ranked", () => anna.Ask(Rows) == 20);
        long most = anna.Ask(Most);
        // Together with the first 80 this makes 170 hours, more than the 168 of a week.
        Server.RunCommand("hours 90");
        // Rows is asked first because Most reads the first entry and would throw while the list is
        // empty. A top score below half the old one tells the new ranking from the past week's,
        // which may stay in the model for a while.
        Until("the new week has its own ranking", () => anna.Ask(Rows) > 0 && anna.Ask(Most) < most / 2);
    }

    [Fact]
    public void A_ranking_that_is_scrolled_down_stays_there_when_the_connection_comes_back()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("hours 80");
        anna.Do(Seat.Press, Ranking);
        Until("sixty have come", () =>
        {
            anna.Do(ScrollDown);
            return anna.Ask(Rows) >= 60;
        });
        // Lets the rows of the last scroll settle, or the place noted next could still move
        // without any loss of connection.
        Run(1);
        float place = anna.Ask(Place);
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        Run(1);
        anna.Do(Seat.Press, Ok);
        Run(3);
        Assert.Equal(place, anna.Ask(Place), 0.001f);
    }

    /// <summary>The list of friends, which other menus ask for as well, isn't the answer that a ranking waits for.</summary>
    [Theory, InlineData(Say.League, 0.75f), InlineData(Say.Friends, 0.5f)]
    public void A_ranking_that_is_scrolled_down_stays_there_when_the_player_gets_another_friend(string tab, float place)
    {
        // Ben is there only to lend a real second account to the befriend command.
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"friends {account} 30");
        Server.RunCommand("hours 80");
        anna.Do(Seat.Press, Ranking);
        Run(1);
        anna.Do(Seat.Press, tab);
        Run(1);
        for (int page = 0; page < 3; page++)
        {
            anna.Do(ScrollDown);
            Run(1);
        }

        // Set after the pages have loaded, and away from the foot. The value is passed as an
        // argument because a static lambda can't capture it.
        anna.Do(static place => List().Progress = new(0f, place), place);
        Server.RunCommand($"befriend {account} {ben.Ask(Seat.Account)}");
        // Looks after each of 100 short steps, since a list that jumps and then returns would pass
        // a single check at the end. A jump from 0.75 to the top or the foot is off by at least
        // 0.25, far beyond the tolerance of 0.05.
        for (int frame = 0; frame < 100; frame++)
        {
            Run(0.02);
            Assert.Equal(place, anna.Ask(Place), 0.05f);
        }
    }

    [Fact]
    public void A_player_who_has_passed_a_friend_in_the_ranking_reads_so_after_the_match()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"friends {account} 8");
        Server.RunCommand("hours 60");
        Server.RunCommand($"endday {account} 0");
        // The game has to know her rank before the match, to notice that she has passed a friend.
        anna.Do(static () => RankingMenuModel.Instant.RequestRankData(RankType.FRIEND));
        Run(1);
        anna.Do(Seat.EnterRoom, 1101);
        Until("she is at the table", () => anna.Ask(Seat.Scene) == "GameScene", 15);
        anna.Do(static () => NetworkSession.Instant.On_rq_pvp_start());
        Run(0.5);
        // Her winnings rise only after the client has fetched the friends' ranking and the match
        // has begun, so the friend is passed between the two.
        Server.RunCommand($"winnings {account} 20000000");
        Server.RunCommand($"wins {account}");
        Until("she has won", () => anna.Ask(Seat.Winner) == account);
        // For a moment the billiard table still shows who has won.
        Run(1);
        anna.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
        // The button is awaited before it is pressed, because the scene changes over several
        // frames.
        Until("she has read the result", () => anna.Ask(static () => Seat.Hand.Find("Leave") != null));
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Until("the news is shown", () => anna.Ask(Seat.Reads, Say.YouHavePassedAFriend));
    }

    static int Rows() => RankingMenuModel.Instant.rankingData[(int)RankType.LEAGUE].Count;

    /// <summary>
    /// The first entry counts as the highest, and there must be one.
    /// </summary>
    static long Most() => RankingMenuModel.Instant.rankingData[(int)RankType.LEAGUE][0].score;

    static bool OwnRowRests() => Seat.Hand.Find("Own row") != null;

    /// <summary>
    /// One is the end of the way on both axes, so this goes straight to the foot.
    /// </summary>
    static void ScrollDown() => List().Progress = System.Numerics.Vector2.One;

    static float Place() => List().Progress.Y;

    /// <summary>
    /// Other scroll views may exist, so name and activity pick the one. First throws if no ranking
    /// is open.
    /// </summary>
    static ScrollView List() => Stage.FindAll<ScrollView>().First(static view => view.Object.Name == "Area" && view.ActiveAndEnabled);
}

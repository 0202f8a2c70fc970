/*
 * Checks that requests sent while the database refuses to store anything take effect once it can
 * store again. The constructor adds a SQLite trigger that aborts inserts into kept for as long as
 * a certain row is in scores. Fill puts that row there, runs the given action, takes the row away
 * and lets ten seconds pass for the server to catch up. Tests therefore send their requests inside
 * Fill and look at the outcome mostly after it.
 */
using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Tests.Matches;

/// <summary>A match in which the server can store nothing for a minute. Clients send each step only once.</summary>
public sealed class FullDiskTests : MatchTest
{
    const int AllIn = 1108, TopFloor = 1112, TownCup = 1201;

    readonly TableGame anna, ben;

    public FullDiskTests()
    {
        // The test still has to be able to say when there is room again, so scores are stored.
        Restart(() =>
        {
            using SqliteConnection file = new(new SqliteConnectionStringBuilder { DataSource = Database, Pooling = false }.ToString());
            // Without pooling, the end of this block really closes the file, and the server can
            // start again without a connection left open on it.
            file.Open();
            using SqliteCommand command = new("CREATE TRIGGER full BEFORE INSERT ON kept WHEN EXISTS (SELECT 1 FROM scores WHERE kind = 'full' AND (number = 1 OR new.kind = 'Player.Purse')) BEGIN SELECT RAISE(ABORT, 'full'); END", file);
            // Row number 1 blocks each insert into kept, and any other number only those of a
            // player's purse. The trigger looks just for the row and not at its score, so a score
            // of 0 has to leave no row.
            command.ExecuteNonQuery();
        });
        Server.RunCommand("watchshots off");
        (anna, ben) = (Come("Anna"), Come("Ben"));
    }

    [Fact]
    public void A_shot_counts_as_soon_as_it_can_be_stored()
    {
        Meet(anna, ben);
        (TableGame shooter, TableGame watcher) = anna.Turn.userSerial == anna.Serial ? (anna, ben) : (ben, anna);
        long gold = GoldOf(shooter);
        Fill(() =>
        {
            // Both clients play the whole shot while nothing can be stored. The watcher must not
            // see it even after a minute, as the server would otherwise show something it might
            // still lose.
            Play(shooter, watcher, 1, (1, 3));
            Wait(60, anna, ben);
            Assert.False(watcher.Has<rs_pvp_shot_b>());
        });
        // One turn start is from the beginning of the match and one follows the shot. Balls were
        // potted, so the shooter stays at the table.
        Assert.Equal((1, 2), (watcher.Count<rs_pvp_shot_b>(), watcher.Count<rs_pvp_turn_start>()));
        Assert.Equal(shooter.Serial, watcher.Turn.userSerial);
        Fill(() => shooter.Send(new rq_pvp_leave()));
        Assert.Equal((1, gold), (watcher.Count<rs_pvp_result>(), GoldOf(shooter)));
    }

    /// <summary>Otherwise one of them would lose all their gold.</summary>
    [Fact]
    public void Nobody_is_late_for_the_next_frame_while_nothing_can_be_stored()
    {
        Server.RunCommand("money all gold 1000000");
        Meet(anna, ben, AllIn);
        Server.RunCommand($"wins {anna.Serial}");
        Fill(() =>
        {
            foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_start());
            Wait(70, anna, ben);
        });
        // One start for each frame. The 70 seconds of waiting made nobody lose.
        Assert.Equal((2, false), (ben.Count<rs_pvp_start>(), ben.Has<rs_pvp_result>()));
    }

    [Fact]
    public void A_player_enters_the_queue_once_there_is_room_but_not_after_losing_the_connection()
    {
        TableGame eve = Come("Eve");
        Fill(() =>
        {
            // Eve is the first to ask but is gone before there is room. If her request still
            // counted, she would be matched with Anna or Ben.
            foreach (TableGame game in new[] { eve, anna, ben }) game.Send(new rq_pvp_register { battleStage = BackPorch });
            eve.Game.Disconnect();
        });
        Enter(anna, ben);
        Assert.Equal((1, 1), (anna.Count<rs_pvp_register>(), ben.Count<rs_pvp_register>()));
    }

    [Fact]
    public void The_time_of_a_race_stands_still_while_nothing_can_be_stored()
    {
        const int NineBall = 4101, NineRace = 4201, Length = 300;
        Server.RunCommand($"race {NineBall} {NineRace} 2");
        Server.RunCommand("size 2");
        foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_register_b { battleStage = NineBall, eventStage = NineRace });
        Enter(anna, ben);
        Wait(100, anna, ben);
        Fill(() => Wait(Length, anna, ben));
        // The race lasts 300 seconds. 100 passed before and 10 at the end of Fill, so about 190
        // are left, in milliseconds. The 300 in between don't count.
        Assert.InRange(anna.Last<rs_update_timer>().time, 190_000, 205_000);
        // Brings the race to about 290 seconds, just short of its end. The 30 below take it past
        // 300.
        Wait(180, anna, ben);
        Assert.False(anna.Has<rs_race_result>());
        Wait(30, anna, ben);
        Assert.True(anna.Has<rs_race_result>());
    }

    /// <summary>If the report overtook the shot, the player would be told that a solved wave has failed.</summary>
    [Fact]
    public void A_wave_of_a_mission_stage_counts_as_soon_as_it_can_be_stored()
    {
        const int Passed = 2;
        anna.Send(new rq_step_mission_stage { groupid = 1, stageid = 1 });
        Fill(() => anna.Send(new rq_step_mission_stage { groupid = 1, stageid = 1, stepid = 1, result = 1 }));
        Assert.Equal(Passed, anna.Last<rs_step_mission_stage>().result);
    }

    [Fact]
    public void The_tutorial_counts_as_seen_once_that_can_be_stored()
    {
        Fill(() => anna.Send(new rq_set_event { eventId = 1 }));
        Assert.Equal(1, anna.Count<rs_set_event>());
    }

    /// <summary>There is room for the login, but not for the fee that the player gets back.</summary>
    [Fact]
    public void A_player_hears_that_the_cup_is_called_off_even_if_that_cannot_be_stored_at_the_login()
    {
        anna.Send(new rq_pvp_register_b { battleStage = TopFloor, eventStage = TownCup });
        PassSeconds(20);
        anna.Send(new rq_pvp_ready());
        anna.Send(new rq_pvp_start());
        Server.RunCommand($"wins {anna.Serial}");
        long gold = GoldOf(anna);
        // Anna has won a match of the cup, and the restart ends it.
        Restart();
        TableGame again = null!;
        Fill(
            () =>
            {
                again = new(Connect());
                again.Game.SignInWith(anna.Game.Ids);
                again.Send(new rq_pvp_rejoinable_match());
            },
            isAlmostFull: true);
        // She hears of it once, isn't sent to a next round, and has her fee of 1000 back as soon
        // as the purse can be stored.
        Assert.Equal((1, 0, gold + 1000), (again.Count<rs_pvp_called_off>(), again.Count<rs_pvp_next_round>(), GoldOf(again)));
    }

    /// <summary>
    /// Lets nothing be stored during the action, or with isAlmostFull everything but purses. Only
    /// failures with the trigger's own word may be in the log; others fail the test.
    /// </summary>
    void Fill(Action meanwhile, bool isAlmostFull = false)
    {
        int number = isAlmostFull ? 2 : 1;
        Server.Do(context => context.SetScore("full", number, 1));
        meanwhile();
        Server.Do(context => context.SetScore("full", number, 0));
        PassSeconds(10);
        Assert.All(Log, line => Assert.Contains("full", line, StringComparison.Ordinal));
        Log.Clear();
    }
}

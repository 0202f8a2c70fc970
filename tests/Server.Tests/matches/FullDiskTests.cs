using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Tests.Matches;

/// <summary>A match in which the server can store nothing for a minute. Clients send each step only once.</summary>
public sealed class FullDiskTests : MatchTest
{
    const int AllIn = 1108;

    readonly TableGame anna, ben;

    public FullDiskTests()
    {
        // The test still has to be able to say when there is room again, so scores are stored.
        Restart(() =>
        {
            using SqliteConnection file = new(new SqliteConnectionStringBuilder { DataSource = Database, Pooling = false }.ToString());
            file.Open();
            using SqliteCommand command = new("CREATE TRIGGER full BEFORE INSERT ON kept WHEN EXISTS (SELECT 1 FROM scores WHERE kind = 'full') BEGIN SELECT RAISE(ABORT, 'full'); END", file);
            command.ExecuteNonQuery();
        });
        Server.Order("watchshots off");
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
            Play(shooter, watcher, 1, (1, 3));
            Wait(60, anna, ben);
            Assert.False(watcher.Has<rs_pvp_shot_b>());
        });
        Assert.Equal((1, 2), (watcher.Count<rs_pvp_shot_b>(), watcher.Count<rs_pvp_turn_start>()));
        Assert.Equal(shooter.Serial, watcher.Turn.userSerial);
        Fill(() => shooter.Send(new rq_pvp_leave()));
        Assert.Equal((1, gold), (watcher.Count<rs_pvp_result>(), GoldOf(shooter)));
    }

    /// <summary>Otherwise one of them would lose all their gold.</summary>
    [Fact]
    public void Nobody_is_late_for_the_next_frame_while_nothing_can_be_stored()
    {
        Server.Order("money all gold 1000000");
        Meet(anna, ben, AllIn);
        Server.Order($"wins {anna.Serial}");
        Fill(() =>
        {
            foreach (TableGame game in new[] { anna, ben }) game.Send(new rq_pvp_start());
            Wait(70, anna, ben);
        });
        Assert.Equal((2, false), (ben.Count<rs_pvp_start>(), ben.Has<rs_pvp_result>()));
    }

    [Fact]
    public void A_player_enters_the_queue_once_there_is_room_but_not_after_losing_the_connection()
    {
        TableGame eve = Come("Eve");
        Fill(() =>
        {
            foreach (TableGame game in new[] { eve, anna, ben }) game.Send(new rq_pvp_register { battleStage = BackPorch });
            eve.Game.Disconnect();
        });
        Enter(anna, ben);
        Assert.Equal((1, 1), (anna.Count<rs_pvp_register>(), ben.Count<rs_pvp_register>()));
    }

    void Fill(Action meanwhile)
    {
        Server.Do(work => work.SetScore("full", 1, 1));
        meanwhile();
        Server.Do(work => work.SetScore("full", 1, 0));
        Pass(10);
        Assert.All(Log, line => Assert.Contains("full", line, StringComparison.Ordinal));
        Log.Clear();
    }
}

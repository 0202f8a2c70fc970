/*
 * Checks how the server carries out work: scheduled actions, ordered scores, undoing after an
 * exception, fairness between players and the order of answers. Most tests pass an action to
 * Server.Do, which runs it with a context, and then look at the state through a second call, at
 * the log or at the messages that a game has heard. Where changes must outlast the process, the
 * same check is repeated after Restart.
 */
using Felthaven.Server.Accounts;
using Felthaven.Server.Cues;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;
using Felthaven.Server.Requests;
using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Tests.Requests;

public class RequestTests : ServerTest
{
    readonly TestGame anna;

    /// <summary>
    /// xUnit makes a new instance for each test, so each starts with a game that has just signed
    /// in.
    /// </summary>
    public RequestTests() => anna = SignIn("Anna's computer");

    [Fact]
    public void An_action_scheduled_twice_under_one_name_is_done_once()
    {
        int done = 0;
        Schedule(5);
        Schedule(5);
        Schedule(9);
        // Ten seconds outlast the latest of the three times, so a second run would show in the
        // count.
        PassSeconds(10);
        Assert.Equal(1, done);
        Schedule(5);
        // The name is free again once its action has run, so this pair adds one more run, not
        // none.
        Schedule(2);
        PassSeconds(10);
        Assert.Equal(2, done);

        void Schedule(int seconds) => Server.Do(context => context.After(TimeSpan.FromSeconds(seconds), _ => done++, "return"));
    }

    [Fact]
    public void A_scheduled_action_that_cannot_be_stored_is_done_later()
    {
        // SQLite's own result code for a full disk, SQLITE_FULL.
        const int DiskFull = 13;
        int tries = 0;
        Server.Do(context => context.After(TimeSpan.Zero, _ =>
        {
            if (++tries < 3) throw new SqliteException("The disk is full.", DiskFull);
        }));
        PassSeconds(30);
        // The first two tries throw and the third succeeds. No fourth follows in the 30 seconds,
        // and the two equal failures leave one log entry.
        Assert.Equal(3, tries);
        Assert.Single(Log);
        Log.Clear();
    }

    [Fact]
    public void Scores_are_ordered_and_outlive_failures_and_restarts()
    {
        Set(7, 50);
        Set(5, 50);
        Set(6, 90);
        Set(8, 10);
        // A score of 0 removes the row, and a new score replaces the old one, as with 7 below.
        Set(8, 0);
        Set(7, 60);
        Assert.Equal("6:90 7:60 5:50", Read());
        int before = 0;
        // Counts the rows that would stand before number 6 with 50 points: 6:90, 7:60 and also
        // 5:50, since equal scores go by the lower number. The pair itself needn't be in the list.
        Server.Do(context => before = context.Scores("test").CountBefore(new(6, 50)));
        Assert.Equal(3, before);

        // The exception undoes all three steps: the raised and then removed score of 5, and the
        // new row of 9.
        Server.Do(context =>
        {
            context.SetScore("test", 5, 100);
            context.SetScore("test", 5, 0);
            context.SetScore("test", 9, 1);
            throw new RefusedException();
        });
        Assert.Equal("6:90 7:60 5:50", Read());
        Server.Do(static context =>
        {
            // Inside the action the list is already empty; the exception brings the rows back.
            context.RemoveSomeScores("test");
            Assert.Equal(0, context.Scores("test").Count);
            throw new RefusedException();
        });
        Assert.Equal("6:90 7:60 5:50", Read());
        Restart();
        Assert.Equal("6:90 7:60 5:50", Read());
        Server.Do(context => context.RemoveSomeScores("test"));
        Assert.Equal("", Read());

        Dictionary<long, long> all = [];
        Random random = new(1);
        // Only 12 numbers and 8 scores, so that ties, replaced scores and removals by 0 come up
        // often. The expected text is sorted anew from the dictionary after each change.
        for (int change = 0; change < 300; change++)
        {
            (long number, long score) = (random.Next(12), random.Next(8));
            Set(number, score);
            all[number] = score;
            Assert.Equal(
                string.Join(' ', all.Where(static one => one.Value > 0)
                    .OrderBy(static one => (-one.Value, one.Key)).Select(static one => $"{one.Key}:{one.Value}")),
                Read());
        }

        void Set(long number, long score) => Server.Do(context => context.SetScore("test", number, score));

        // Gives the rows in the list's own order as number:score, and an empty text for an empty
        // list.
        string Read()
        {
            string rows = "";
            Server.Do(context =>
                rows = string.Join(' ', Enumerable.Range(0, context.Scores("test").Count)
                    .Select(place => context.Scores("test")[place]).Select(static row => $"{row.Number}:{row.Score}")));
            return rows;
        }
    }

    [Fact]
    public async Task A_command_is_carried_out_while_the_server_has_endless_actions_to_do()
    {
        bool isEndless = true;
        Server.Listen(0);
        Server.Do(Again);
        Task command = Task.Run(() => Server.RunCommand($"drop {anna.Serial}"));
        // True only if the command ends before the minute does.
        bool isHeard = await Task.WhenAny(command, Task.Delay(TimeSpan.FromSeconds(60))) == command;
        // Ends the chain before the command is awaited, so that a command that was held up can
        // still finish and the test fails instead of hanging.
        Volatile.Write(ref isEndless, false);
        await command;
        Assert.True(isHeard);

        // Schedules itself again without delay, so there is always a next action due. The flag is
        // read with Volatile because the test changes it while the server runs.
        void Again(RequestContext context)
        {
            if (Volatile.Read(ref isEndless)) context.After(TimeSpan.Zero, Again);
        }
    }

    [Fact]
    public void A_failed_request_changes_nothing()
    {
        anna.Ask<rs_create_nickname>(new rq_create_nickname { nickName = "Anna" });
        string before = Describe();
        Fail(player =>
        {
            player.Purse.Gold += 5;
            player.Cues.Add(1102);
            player.Account.Name = "Hanna";
            player.Account.Mark("name HANNA");
            player.Context.Get<GameVersions>().Oldest = new(1, 20);
            // Fails if the scheduled action outlives the exception; the second that passes in Fail
            // would give it time to run.
            player.Context.After(TimeSpan.Zero, _ => Assert.Fail("Was never to happen."));
        });
        Fail(player => player.Context.Remove(player));
        Assert.Equal(before, Describe());
        Restart();
        Assert.Equal(before, Describe());

        // Runs the action on anna's player and then throws. The game must hear nothing of the
        // changes, and the log must get exactly one entry.
        void Fail(Action<Player> action)
        {
            anna.Heard.Clear();
            Server.Do(context =>
            {
                action(context.PlayerOf(anna.Serial));
                throw new NotSupportedException();
            });
            PassSeconds(1);
            anna.Listen();
            Assert.Empty(anna.Heard);
            Assert.Single(Log);
            Log.Clear();
        }
    }

    [Fact]
    public void A_players_request_doesnt_wait_for_all_requests_of_another_player()
    {
        TestGame ben = SignIn("Ben's computer");
        List<PROTOCOL> done = [];
        Server.Changed = done.Add;
        // While this runs, all requests have to wait.
        Server.Do(_ =>
        {
            // Alternates between 69 and 70, so that each request differs from the one before.
            for (int times = 0; times < 100; times++) anna.Ask(new rq_set_location { location = 69 + (times % 2) });
            ben.Ask(new rq_create_nickname { nickName = "Ben" });
        });
        Server.CatchUp();
        Assert.Equal(101, done.Count);
        // Ben's request was sent last, as number 101, yet is among the first three done: the
        // server takes turns between players.
        Assert.InRange(done.IndexOf(PROTOCOL.RQ_CREATE_NICKNAME), 0, 2);
    }

    [Fact]
    public void Answers_leave_in_the_order_that_the_game_needs()
    {
        anna.Heard.Clear();
        Server.Do(context =>
        {
            Player player = context.PlayerOf(anna.Serial);
            player.Send(new rs_level_up { level = 2 });
            player.Reward(RewardKind.Match, 0, new Item(ItemKind.Material, 2000, 3), new Item(ItemKind.Money, 1, 50));
            // Separates two groups of messages. Within each, news of goods and money goes ahead of
            // what was sent explicitly, so rs_box_create overtakes rs_alive but not the reward
            // list of the first group.
            context.NextBatch();
            player.Send(new rs_alive());
            player.Boxes.Add(8003, 1);
        });
        anna.Listen();
        Assert.Equal(
            ["rs_consumable_create", "rs_user_update", "rs_level_up", "rs_reward_item_list", "rs_box_create", "rs_alive"],
            anna.Heard.Select(message => message.GetType().Name));
    }

    /// <summary>
    /// Puts what Fail's actions touch into one text, including both name marks. A missing account
    /// leaves its place empty.
    /// </summary>
    string Describe()
    {
        string stock = "";
        Server.Do(context =>
        {
            Player player = context.PlayerOf(anna.Serial);
            stock = $"{player.Purse.Gold} {player.Cues.All.Count} {player.Account.Name} {context.Find<Account>("name ANNA")?.Serial} {context.Find<Account>("name HANNA")} {context.Get<GameVersions>().Oldest}";
        });
        return stock;
    }
}

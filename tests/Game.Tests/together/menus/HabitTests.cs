/*
 * Plays two game clients against a test server and checks that they send the requests which Habits
 * predicts, so that the bench's simulated crowd stays true to life. One session passes through
 * three phases in a fixed order: browsing menus, playing five shots, and leaving the finished
 * match. Compare wraps each phase, counting the requests on both wires and timing it by the
 * server's clock.
 */
using Felthaven.Engine.Input;
using Felthaven.ServerBench;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>"bench/server crowd" measures the server with players of these habits.</summary>
public sealed class HabitTests : TogetherTest
{
    static readonly string[] menus =
    [
        "ShowRankingMenu", "ShowProfileMenu", "ShowFriendMenu", "ShowReceivePostMenu", "ShowClubMenu",
        "ShowDailyMissionPopup", "ShowMyEquipmentMenu", "ShowShopMenu",
    ];

    [Fact]
    public void The_crowd_of_the_bench_asks_what_games_ask_and_as_often()
    {
        const int Shots = 5;
        Client[] players = [EnterLobby("Anna"), EnterLobby("Ben")];
        OpenAllRooms();
        Compare(
            players, Habits.InLobby(0).Select(static one => one.Request), players.Length,
            Habits.LookAround, Habits.AliveInLobby, () => LookAround(players));

        foreach (Client one in players) one.Do(Seat.EnterRoom, 1101);
        Until("both have a table", () => players.All(static one => one.Ask(Seat.IsAiming)), seconds: 60);
        // This is what both games together send in one turn, so it is multiplied by shots, not
        // players: five shots make 5 rq_pvp_shot_b and 10 rq_pvp_shot_result_b.
        Request[] turn =
        [
            .. Enumerable.Repeat(new rq_pvp_cue_move_b(), Habits.CueMoves), new rq_pvp_shot_b(),
            new rq_pvp_shot_precheck(), new rq_pvp_shot_result_b(), new rq_pvp_shot_precheck(), new rq_pvp_shot_result_b(),
        ];
        Compare(players, turn, Shots, Shots * (Habits.Aim + Habits.Roll), Habits.AliveAtTable, () =>
        {
            for (int shot = 0; shot < Shots; shot++) Shoot(players);
        });

        Compare(players, Habits.AfterFrame(0), players.Length, 10, Habits.AliveInLobby, () =>
        {
            Server.RunCommand($"wins {players[0].Ask(Seat.Account)}");
            Until("both are in the lobby", () => players.All(static one => one.Ask(Seat.Scene) == "LobbyScene2"), seconds: 20);
            foreach (Client one in players) GoHome(one);
        });
    }

    /// <summary>Lets the players do something, and compares what their games send meanwhile with so many times their habit.</summary>
    void Compare(Client[] players, IEnumerable<Request> habit, int times, double seconds, double alive, Action action)
    {
        foreach (Client one in players) WireOf(one).Asked.Clear();
        DateTime begin = Now;
        action();
        double lasted = (Now - begin).TotalSeconds;
        // An expected 10 seconds may take from 6.7 to 15.
        Assert.InRange(lasted, seconds / 1.5, seconds * 1.5);
        Dictionary<string, double> expected = habit.CountBy(static request => request.GetType().Name)
            .ToDictionary(static one => one.Key, one => (double)one.Value * times);
        // Depends on the measured time, not on the habit: two players over 60 seconds with an
        // interval of 20 make 6.
        expected["rq_alive"] = players.Length * lasted / alive;
        Dictionary<string, int> asked = players.SelectMany(one => WireOf(one).Asked).CountBy(static name => name).ToDictionary();
        // The union also catches requests that no habit names. Those have a usual count of 0 and a
        // margin of 1, so a single stray one passes; a usual 8 allows 5 to 11.
        Assert.All(expected.Keys.Union(asked.Keys), name =>
        {
            double usual = expected.GetValueOrDefault(name), margin = 1 + (usual / 4);
            Assert.InRange(asked.GetValueOrDefault(name), usual - margin, usual + margin);
        });
    }

    DateTime Now
    {
        get
        {
            DateTime now = default;
            Server.Do(context => now = context.Now);
            return now;
        }
    }

    void LookAround(Client[] players)
    {
        foreach (string menu in menus)
        {
            foreach (Client one in players) one.Do(Seat.OpenMenu, menu);
            Run(5);
            foreach (Client one in players) GoHome(one);
        }
    }

    /// <summary>The player whose turn it is turns the cue slowly, and shoots; both wait for the next turn.</summary>
    void Shoot(Client[] players)
    {
        Until("somebody has the cue", () => players.Any(static one => one.Ask(Seat.HasTurn) && one.Ask(Seat.CanStrike)), seconds: 60);
        Client shooter = players.First(static one => one.Ask(Seat.HasTurn));
        for (double seconds = 0; seconds < Habits.Aim; seconds += 0.02)
        {
            shooter.Do(Point, (float)seconds);
            Run(0.02);
        }

        shooter.Do(static () => Seat.Hand.Release());
        shooter.Do(Seat.PullTheBar);
        // Without this wait the next one could succeed at once, because both players still count
        // as aiming just after the shot.
        Until("balls roll", () => players.All(static one => !one.Ask(Seat.IsAiming)));
        Until("balls rest", () => players.All(static one => one.Ask(Seat.IsAiming)), seconds: 60);
    }

    /// <summary>Moves a finger across the cloth, beside the cue ball.</summary>
    static void Point(float seconds)
    {
        Vector2 ball = BPUIHelper.BallToScreenPosition(0);
        // Keeps the finger 300 to the side with more room: a ball at x 500 gives 800, one at 700
        // gives 400. The slow change in y turns the cue.
        Pointer.Report(ball + new Vector2(ball.X < 640 ? 300 : -300, 25 * seconds), true);
    }
}

using Felthaven.Server.Money;

namespace Felthaven.Server.Tests.Matches;

/// <summary>Players at the server's tables.</summary>
public abstract class MatchTest : ServerTest
{
    protected const int BackPorch = 1101;

    /// <summary>Stops the server from checking shots: the clients of most tests have no table, and make up what happens on it.</summary>
    protected MatchTest() => Server.RunCommand("watchshots off");

    protected long GoldOf(TableGame game)
    {
        long gold = 0;
        Server.Do(context => gold = context.PlayerOf(game.Serial).Purse.Gold);
        return gold;
    }

    /// <summary>Signs in a player who may enter all rooms, and who won't reach a new level within a few matches.</summary>
    protected TableGame Come(string name)
    {
        TestGame game = SignIn(name);
        Server.RunCommand($"level {game.Serial} 100");
        return new(game);
    }

    /// <summary>Brings a player to a table against the computer.</summary>
    protected void MeetComputer(TableGame game, int room = BackPorch)
    {
        game.Send(new rq_pvp_register { battleStage = room });
        PassSeconds(2);
        Enter(game);
    }

    /// <summary>Lets time pass while these clients stay connected.</summary>
    protected void Wait(double seconds, params TableGame[] games)
    {
        for (; seconds > 0; seconds -= 10)
        {
            PassSeconds(Math.Min(seconds, 10));
            foreach (TableGame game in games) game.Send(new rq_alive());
        }
    }

    /// <summary>Brings two players to the same table.</summary>
    protected static void Meet(TableGame one, TableGame other, int room = BackPorch)
    {
        one.Send(new rq_pvp_register { battleStage = room });
        other.Send(new rq_pvp_register { battleStage = room });
        Enter(one, other);
    }

    /// <summary>Plays a shot that both clients report alike.</summary>
    protected static void Play(TableGame shooter, TableGame watcher, int first, params (int, int)[] potted)
    {
        shooter.Send(TableGame.Shot);
        watcher.Report(first, potted);
        shooter.Report(first, potted);
    }

    /// <summary>Starts the same player's game again. It returns to its match if there still is one.</summary>
    protected TableGame SignInAgain(TableGame gone)
    {
        TestGame game = Connect();
        game.SignInWith(gone.Game.Ids);
        TableGame again = new(game);
        again.Balls.UnionWith(gone.Balls);
        again.Send(new rq_pvp_rejoinable_match());
        if (again.Last<rs_pvp_rejoinable_match>().stageIndex > 0) again.Send(new rq_pvp_rejoin_match());
        return again;
    }

    /// <summary>Brings players to the table once they have met their opponents.</summary>
    protected static void Enter(params TableGame[] games)
    {
        foreach (TableGame game in games) Assert.True(game.Has<rs_pvp_matched>());
        foreach (TableGame game in games) game.GetReady();
        foreach (TableGame game in games) game.Send(new rq_pvp_start());
        foreach (TableGame game in games) Assert.True(game.Has<rs_pvp_start>());
    }

    /// <summary>Lets the player who breaks pot all solids and then the 8. All clients report the same.</summary>
    /// <returns>Serial of the winner.</returns>
    protected static long PlayFrame(params TableGame[] games)
    {
        int solids = 1;
        long breaker = games[0].Turn.userSerial;
        while (!games[0].Has<rs_pvp_result>())
        {
            rs_pvp_turn_start turn = games[0].Turn;
            TableGame player = games.FirstOrDefault(game => game.Serial == turn.userSerial) ?? games[0];
            int ball = turn.ballInHand == 2 ? 1 : solids < 7 ? ++solids : 8;
            player.Send(TableGame.Shot);
            // Avoids the pocket where a bonus waits.
            int pocket = turn.comboPocket is [4] ? 0 : 3;
            foreach (TableGame game in games.OrderBy(game => game == player)) game.Report(ball, (ball, pocket));
        }

        Assert.Equal(breaker, games[0].Last<rs_pvp_result>().winnerSerial);
        return breaker;
    }
}

/*
 * Checks that a match takes over the layout which the shooter's table reports when this machine's
 * own table shows another one. Watch opens a match in which the opponent has just shot, Put lays
 * out the local balls, and SendLayout delivers a report that differs from them. The assertions
 * then read the match and the table that these steps have changed. Watch has to come first,
 * because the others work on the running match.
 */
namespace Felthaven.Game.Tests.Match;

/// <summary>If the balls came to rest differently on the two players' tables, the shooter's table counts.</summary>
public sealed class ServerLayoutTests : PracticeTest
{
    const long Me = 1, Opponent = 2;

    [Theory]
    [InlineData(GameMode.Mode8Ball)]
    [InlineData(GameMode.Mode9Ball)]
    public void Balls_are_potted_if_they_have_dropped_on_the_shooters_table(GameMode game)
    {
        Watch(game);
        // On the player's own table the 1 has dropped.
        Put((0, 0, 0), (2, 0.1, 0.2), (3, 0.2, 0.3), (4, 0.1, 0.4), (8, 0.3, 0.6), (9, -0.3, 0.6));
        // Put changes the match's lists of balls but not those of the players, so these are
        // brought in line by hand. The report has to undo this for the 1.
        foreach (Player player in new[] { Frame.GetPlayer(0)!, Frame.GetPlayer(1)! }) player.RemoveBall(1);
        if (game == GameMode.Mode9Ball) Frame.GetPlayer(1)!.AddHoleinBall(1);
        // On the shooter's table the 2 and the 3 have dropped.
        SendLayout((0, 0, 0), (1, 0.1, 0.1), (4, 0.1, 0.4), (8, 0.3, 0.6), (9, -0.3, 0.6));

        Assert.Equal([0, 1, 4, 8, 9], Frame.TableBalls);
        Assert.Equal((true, 0.1), (Scene.ballControllers[1].Object.Active, Table.GetBall(1)!.r.y));
        Assert.Equal(game == GameMode.Mode8Ball ? [1, 4] : [1, 4, 8, 9], Frame.GetPlayer(0)!.HaveBalls);
        if (game == GameMode.Mode9Ball) Assert.Equal([2, 3], Frame.GetPlayer(1)!.HaveHoleinBalls);
        // Balls off the table lie side by side in the return, so no two of them may share an x.
        Assert.Equal(Parked, Parked.Distinct());
        Assert.Equal(Table.GetBallCount() - 5, Parked.Length);
    }

    [Fact]
    public void A_lost_cue_ball_is_put_back_beside_a_ball_that_lies_in_the_middle()
    {
        Watch(GameMode.Mode8Ball);
        SendLayout((1, 0, 0.01), (8, 0.3, 0.6));
        Frame.NextTurn(Me, breakCueBall: false, freeCueBall: true, 30, 1);
        Assert.True(Table.GetBall(0)!.in_game && Frame.isFreeCueBall);
        Assert.True(Vect.Distance(Table.GetBall(0)!.r, Table.GetBall(1)!.r) > BallPoolDef.BALL_D);
    }

    static double[] Parked => [.. Table.GetBallsType().ball.Where(static ball => !ball.in_game).Select(static ball => ball.r.x)];

    /// <summary>Opens a match in which the opponent has just shot and all balls rest.</summary>
    static void Watch(GameMode game)
    {
        NetData.Instant.AccountProfile.account.serialID = Me;
        Open(game);
        (Frame.GetPlayer(0)!.serialID, Frame.GetPlayer(1)!.serialID) = (Me, Opponent);
        // The turn and the groups are given to players by serial number, so both numbers have to
        // be set before.
        Frame.NextTurn(Opponent, breakCueBall: false, freeCueBall: false, 30, 1);
        Frame.DecideBallGroup(Me, game == GameMode.Mode8Ball ? PlayBallType.SolidBall : PlayBallType.NineBall);
        MatchHelper.ChangeMatchState(MatchState.ShotResultWait);
    }

    void SendLayout(params (int Ball, double X, double Y)[] balls)
    {
        // The z of a place carries the number of the ball: the 4 at (0.1, 0.4) becomes (0.1, 0.4,
        // 4). Three directions go with each place, so the second list is three times as long.
        List<Vect> places = [.. balls.Select(static one => new Vect(one.X, one.Y, one.Ball))],
            turns = [.. balls.SelectMany(static _ => new[] { Vect.one_x, Vect.one_y, Vect.one_z })];
        if (balls.All(static one => one.Ball != 0))
        {
            // A cue ball that has dropped keeps the first entry, filled with zeros, and so do its
            // three directions.
            places.Insert(0, default);
            turns.InsertRange(0, [default, default, default]);
        }

        Frame.TakeReport(new() { tableInfo = ShotBytes.PackList(places), ballDirInfo = ShotBytes.PackList(turns) });
        Assert.Contains("The tables differ", Assert.Single(Errors));
        Errors.Clear();
    }
}

/*
 * Plays a client's shots on a physics table of its own, so that its reports come from rolling
 * balls. BeginTurn comes first and clears up after a dropped cue ball; then Play takes the last
 * shot message, simulates it and returns the result request, which the caller has to send. The
 * table keeps its state between shots, so no shot of either player may be skipped.
 */
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Server.Tests.Matches;

/// <summary>A client whose balls really roll. It plays every shot that the server sends, its own ones, too.</summary>
sealed class RealTable(TableGame game, int seed)
{
    readonly TableWorld table = Rack(seed);

    public TableGame Game => game;

    public Vect CueBall => table.GetCueBallPos();

    /// <summary>Begins a turn: a cue ball that has dropped is put back in a free place.</summary>
    public void BeginTurn()
    {
        if (!table.isBallInHole(0)) return;
        table.InitCueBallCenter();
        PutBack(table.GetCueBall());
    }

    /// <summary>The first ball on the way of a shot; 0 for none.</summary>
    public int FindTarget(rs_pvp_shot_b shot)
    {
        // This moves the cue ball for real. The direction is in degrees from the y axis: 0 points
        // along y and 90 along x, hence the sine for x.
        table.SetCueBallPos(ShotBytes.Unpack<double>(shot.cueBallPosX), ShotBytes.Unpack<double>(shot.cueBallPosY));
        (double x, double y) = Math.SinCos(ShotBytes.Unpack<double>(shot.cueDir) * Math.PI / 180);
        return table.FindFirstTouch(0, new(x, y, 0)) is { What: TouchKind.Ball } touch ? touch.Number : 0;
    }

    /// <summary>Plays the last shot to its end.</summary>
    public rq_pvp_shot_result_b Play()
    {
        rs_pvp_shot_b shot = game.Last<rs_pvp_shot_b>();
        table.SetCueBallPos(ShotBytes.Unpack<double>(shot.cueBallPosX), ShotBytes.Unpack<double>(shot.cueBallPosY));
        table.CueAngle(ShotBytes.Unpack<double>(shot.cueDir));
        table.SetCuePower(ShotBytes.Unpack<double>(shot.cuePower));
        table.QueueShot(game.Turn.ballInHand == 2, ShotBytes.Unpack<double>(shot.shotParam));
        int steps = 0;
        List<int> dropped = [];
        // Remove succeeds once per ball, so each drop is noted a single time, in the order of the
        // steps.
        HashSet<int> lying = [.. Balls.Where(ball => ball.in_game).Select(ball => ball.nr)];
        do
        {
            table.FixedUpdateCustom();
            foreach (BallType ball in Balls.Where(ball => !ball.in_game && lying.Remove(ball.nr))) dropped.Add(ball.nr);
        }
        while (!table.isShotFinish() && ++steps < 8000);
        table.MakeRoom(onlyLost: true);
        PoolReport report = PoolReport.Of(table, dropped);
        // The cue ball stays in the list even when it has dropped, as a zero vector. For the
        // others z carries the number: ball 5 at (0.3, 0.1) becomes (0.3, 0.1, 5).
        BallType[] left = [.. Balls.Where(ball => ball.in_game || ball.nr == 0)];
        return new()
        {
            contectBall = report.ContactBits,
            cushionBall = report.CushionBits,
            ballInfo = report.PocketBits,
            tableInfo = ShotBytes.PackList(left.Select(ball => ball.in_game ? ball.r with { z = ball.nr } : default).ToList()),
            ballDirInfo = ShotBytes.PackList(left.SelectMany(ball => ball.b).ToList()),
        };
    }

    BallType[] Balls => table.GetBallsType().ball;

    void PutBack(BallType ball)
    {
        // Starts at the centre and moves along y until no ball in play is closer than one
        // diameter.
        ball.r = default;
        while (Balls.Any(other => other != ball && other.in_game && Vect.Distance(other.r, ball.r) < ball.d)) ball.r.y += 0.01;
    }

    static TableWorld Rack(int seed)
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_8BALL, seed, randomRoll: false);
        table.RackByHand(seed);
        return table;
    }
}

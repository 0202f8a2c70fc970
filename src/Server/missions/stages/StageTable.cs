using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Rules.Stages;
using Felthaven.Server.Matches;

namespace Felthaven.Server.Missions.Stages;

/// <summary>The server's own copy of a stage's table.</summary>
static class StageTable
{
    public static Layout LayOut(IReadOnlyList<StageBall> balls) =>
        new(ShotBytes.PackList(balls.Select(static ball => new Vect(ball.X, ball.Y, ball.Index)).ToList()), ShotBytes.PackList(new Vect[balls.Count * 3].ToList()));

    /// <summary>Plays a shot to its end.</summary>
    /// <param name="work">Knows the parameters.</param>
    /// <param name="isFourBall">Otherwise it takes three cushions.</param>
    /// <param name="cueBall">That the stage wants to be played.</param>
    /// <param name="before">Where the balls lie.</param>
    /// <param name="shot">As the game has told it; its cue ball lies where the server has it.</param>
    /// <returns>What it is worth, where the balls lie then, and how long they roll.</returns>
    public static (int Points, Layout After, TimeSpan Length) Play(Work work, bool isFourBall, int cueBall, Layout before, rq_pvp_shot_b shot)
    {
        TableWorld table = new() { MasseSpinWeight = work.Data.Parameters.MasseSpinWeight };
        table.Enter(isFourBall ? PhysicGameType.GAME_4BALL : PhysicGameType.GAME_3CUSHION, randomSeed: 0, randomRoll: false);
        OwnTable.Place(table, before);
        table.SetCueBallIndex(cueBall);
        shot.cueBallPosX = shot.cueBallPosY = [];
        OwnTable.Strike(table, Matches.Shots.Describe(work.Player.Serial, shot), isBreak: false);
        TimeSpan length = OwnTable.TimeOf(table.PlayOut([]));
        table.MakeRoom(onlyLost: true);
        CaromJudge judge = isFourBall ? FourBallJudge.Standard : ThreeCushionJudge.Standard;
        CaromReport report = CaromReport.Read(table.Physic.get_3Cushion_events(), cueBall);
        BallType[] balls = [.. table.GetBallsType().ball.Where(static ball => ball.in_game)];
        Layout after = new(ShotBytes.PackList(balls.Select(static ball => ball.r with { z = ball.nr }).ToList()), ShotBytes.PackList(balls.SelectMany(static ball => ball.b).ToList()));
        return (judge.PointsOf(judge.ResultOf(report, rival: 1 - cueBall, isOver: true)), after, length);
    }
}

using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Rules.Stages;
using Felthaven.Server.Matches;

namespace Felthaven.Server.Missions.Stages;

/// <summary>Plays shots of a stage on the server's own table.</summary>
static class StageTable
{
    public static Layout LayOut(IReadOnlyList<StageBall> balls) => new(
        ShotBytes.PackList(balls.Select(static ball => new Vect(ball.X, ball.Y, ball.Index)).ToList()),
        ShotBytes.PackList(new Vect[balls.Count * 3].ToList()));

    /// <summary>Plays a shot to its end.</summary>
    /// <param name="isFourBall">False for 3-cushion.</param>
    /// <param name="cueBall">The ball that the stage has the player strike.</param>
    /// <param name="before">Where the balls lie.</param>
    /// <param name="shot">As the client has sent it; where it puts the cue ball is ignored.</param>
    /// <returns>The shot's points, where the balls come to rest, and how long they roll.</returns>
    public static (int Points, Layout After, TimeSpan Length) Play(
        RequestContext context, bool isFourBall, int cueBall, Layout before, rq_pvp_shot_b shot)
    {
        TableWorld table = new() { MasseSpinWeight = context.Data.Parameters.MasseSpinWeight };
        table.Enter(isFourBall ? PhysicGameType.GAME_4BALL : PhysicGameType.GAME_3CUSHION, randomSeed: 0, randomRoll: false);
        ServerTable.Place(table, before);
        table.SetCueBallIndex(cueBall);
        shot.cueBallPosX = shot.cueBallPosY = [];
        ServerTable.Strike(table, Matches.Shots.Describe(context.Player.Serial, shot), isBreak: false);
        TimeSpan length = ServerTable.TimeOf(table.PlayOut([]));
        table.MakeRoom(onlyLost: true);
        CaromJudge judge = isFourBall ? FourBallJudge.Standard : ThreeCushionJudge.Standard;
        CaromReport report = CaromReport.Read(table.Physic.get_3Cushion_events(), cueBall);
        Rule3CushionType result = judge.ResultOf(report, rival: 1 - cueBall, isOver: true);
        bool isLegend = Judgement.EarnsMore(context, context.Player.Serial, isRace: false);
        BallType[] balls = [.. table.GetBallsType().ball.Where(static ball => ball.in_game)];
        Layout after = new(
            ShotBytes.PackList(balls.Select(static ball => ball.r with { z = ball.nr }).ToList()),
            ShotBytes.PackList(balls.SelectMany(static ball => ball.b).ToList()));
        return (judge.PointsOf(result, isLegend: isLegend), after, length);
    }
}

using System.Diagnostics;
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;

namespace Felthaven.Core.Tests.Strategy;

public class CaromPlayerTests(ITestOutputHelper output)
{
    const int Shots = 60;

    /// <summary>Points a visit to the table.</summary>
    [Theory]
    [InlineData(PhysicGameType.GAME_3CUSHION, false, 0.3, 1.1)]
    [InlineData(PhysicGameType.GAME_4BALL, false, 0.8, 2)]
    [InlineData(PhysicGameType.GAME_4BALL, true, 0.2, 0.8)]
    public void Computers_score_like_good_amateurs(PhysicGameType game, bool isLastShot, double least, double most)
    {
        CaromJudge judge = isLastShot ? FourBallJudge.LastShot : game == PhysicGameType.GAME_4BALL ? FourBallJudge.Standard : ThreeCushionJudge.Standard;
        (int points, int visits, double slowest, double all) = (0, 0, 0, 0);
        TableWorld table = new();
        table.Enter(game, 5, randomRoll: true);
        table.BeginRandomRoll(5);
        while (!table.isShotFinish()) table.FixedUpdateCustom();
        CaromPlayer player = new(game, new Random(1));
        CaromTurn turn = new(0, 0, 0, false);
        for (int shot = 0; shot < Shots; shot++)
        {
            long start = Stopwatch.GetTimestamp();
            ShotPlan plan = player.Plan(table.GetBallsType(), judge, turn.Seat, 8.5, 0.044);
            double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            (slowest, all) = (Math.Max(slowest, time), all + time);
            table.SetCueBallIndex(turn.Seat);
            table.CueAngle(plan.Shot.Angle);
            table.SetCuePower(plan.Shot.Power);
            table.SetSpinStrength(plan.Shot.SpinX, plan.Shot.SpinY);
            table.QueueShot(false, 8.5);
            do table.FixedUpdateCustom();
            while (!table.isShotFinish());
            CaromReport report = CaromReport.Read(table.Physic.get_3Cushion_events(), turn.Seat);
            CaromVerdict verdict = judge.Judge(turn, judge.ResultOf(report, 1 - turn.Seat, isOver: true), goal: 1000);
            points += Math.Max(0, verdict.Points);
            if (verdict.Next.Seat != turn.Seat) visits++;
            turn = verdict.Next;
        }

        output.WriteLine($"{points} points, {visits} visits: {points / (double)visits:0.00}; slowest plan {slowest:0} ms, {all / Shots:0} on average");
        Assert.InRange(points / (double)visits, least, most);
    }
}

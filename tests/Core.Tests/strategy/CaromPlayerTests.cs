/*
 * Measures how well CaromPlayer scores on a simulated table. One test plays whole frames through
 * Play, where the player plans a shot, the table carries it out in fixed steps and the judge names
 * the points and the next seat. The other test sets up one easy position and counts the points
 * that ten differently seeded players make from it.
 */
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;

namespace Felthaven.Core.Tests.Strategy;

public class CaromPlayerTests(ITestOutputHelper output)
{
    const int Frames = 4;
    const int ShotsAFrame = 40;

    /// <summary>
    /// The limits are points for each visit to the table, over several frames: in a single one a long run would decide the average.
    /// </summary>
    [Theory]
    [InlineData(PhysicGameType.GAME_3CUSHION, false, 0.3, 1.1)]
    [InlineData(PhysicGameType.GAME_4BALL, false, 0.8, 2)]
    [InlineData(PhysicGameType.GAME_4BALL, true, 0.2, 0.8)]
    public void Computers_score_like_good_amateurs(PhysicGameType game, bool isLastShot, double least, double most)
    {
        CaromJudge judge = isLastShot ? FourBallJudge.LastShot
            : game == PhysicGameType.GAME_4BALL ? FourBallJudge.Standard
            : ThreeCushionJudge.Standard;
        var frames = new (int Points, int Visits)[Frames];
        // Each frame has its own table, player and random numbers and writes to its own array
        // element, so the frames can run side by side without a lock.
        Parallel.For(0, Frames, frame => frames[frame] = Play(game, judge, seed: frame + 1));
        // Points and visits are summed before dividing, so a frame with many visits weighs more:
        // 10 points in 5 visits and 2 in 10 give 12 / 15 = 0.8, not the average of 2 and 0.2.
        double mean = frames.Sum(frame => frame.Points) / (double)frames.Sum(frame => frame.Visits);
        output.WriteLine($"{mean:0.00} from {string.Join(", ", frames)}");
        Assert.InRange(mean, least, most);
    }

    /// <summary>
    /// Once time is up the computer player has to play to win: against a newcomer who can't score, the match would otherwise never end.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_computer_player_leaves_a_newcomer_the_last_point_until_time_is_up(bool isTimeUp)
    {
        const int Shots = 10, Goal = 3;
        // Both scores are 2 with a goal of 3, so the next point would decide the match.
        Handicap handicap = Handicap.Against(3, "").AtCarom(new CaromTurn(0, Goal - 1, Goal - 1, isTimeUp), Goal);
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_4BALL, 1, randomRoll: false);
        // Both red balls lie side by side in front of the shooter's cue ball.
        Vect[] places = [new(0, -0.4, 0), new(0.3, -0.7, 0), new(-0.04, 0, 0), new(0.04, 0, 0)];
        for (int i = 0; i < places.Length; i++) table.GetBall(i)!.r = places[i];
        CaromTrial trial = new(PhysicGameType.GAME_4BALL);
        // The seeds run one after the other because they share the trial table. A lost point
        // counts as 0, so that it can't cancel a scored one.
        int points = Enumerable.Range(1, Shots).Sum(seed =>
        {
            PlannedShot shot = new CaromPlayer(trial, new Random(seed), handicap)
                .Plan(table.GetBallsType(), FourBallJudge.Standard, 0, 8.5, 0.044).Shot;
            return Math.Max(0, FourBallJudge.Standard.PointsOf(trial.Play(shot, 8.5, FourBallJudge.Standard)));
        });
        // Once time is up, 5 to 10 of the ten shots have to score; before that a single lucky
        // point is let through.
        Assert.InRange(points, isTimeUp ? Shots / 2 : 0, isTimeUp ? Shots : 1);
    }

    static (int Points, int Visits) Play(PhysicGameType game, CaromJudge judge, int seed)
    {
        (int points, int visits) = (0, 0);
        TableWorld table = new();
        table.Enter(game, seed, randomRoll: true);
        // The balls have to come to rest before the first plan, which starts from their positions.
        table.BeginRandomRoll(seed);
        while (!table.isShotFinish()) table.FixedUpdateCustom();
        CaromPlayer player = new(game, new Random(seed), Handicap.GoodAmateur);
        CaromTurn turn = new(0, 0, 0, false);
        for (int shot = 0; shot < ShotsAFrame; shot++)
        {
            ShotPlan plan = player.Plan(table.GetBallsType(), judge, turn.Seat, 8.5, 0.044);
            table.SetCueBallIndex(turn.Seat);
            table.CueAngle(plan.Shot.Angle);
            table.SetCuePower(plan.Shot.Power);
            table.SetSpinStrength(plan.Shot.SpinX, plan.Shot.SpinY);
            table.QueueShot(false, 8.5);
            // The table was at rest until now, so at least one step runs before it is asked
            // whether the shot has finished.
            do table.FixedUpdateCustom();
            while (!table.isShotFinish());
            CaromReport report = CaromReport.Read(table.Physic.get_3Cushion_events(), turn.Seat);
            // Seats 0 and 1 are also the numbers of the two cue balls, so 1 - Seat is the
            // opponent's ball. The goal of 1000 is far more than 40 shots bring in.
            CaromVerdict verdict = judge.Judge(turn, judge.ResultOf(report, 1 - turn.Seat, isOver: true), goal: 1000);
            points += Math.Max(0, verdict.Points);
            // A visit is counted when the seat changes, so a run of several points is one visit.
            if (verdict.Next.Seat != turn.Seat) visits++;
            turn = verdict.Next;
        }

        return (points, visits);
    }
}

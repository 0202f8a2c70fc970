using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Rules.Carom;
using Felthaven.Core.Rules.Stages;

namespace Felthaven.Core.Strategy;

/// <summary>Plays mission stages on a table that nobody sees, to find out whether a stroke solves them.</summary>
public sealed class StageTrial : TrialTable
{
    const double Step = 0.02;

    readonly CaromBilliardsPattern analyser;
    readonly CaromJudge judge;
    readonly bool isFourBall;

    /// <param name="isFourBall">False for 3-cushion.</param>
    public StageTrial(bool isFourBall)
        : base(isFourBall ? PhysicGameType.GAME_4BALL : PhysicGameType.GAME_3CUSHION)
    {
        this.isFourBall = isFourBall;
        analyser = new CaromBilliardsPattern(this);
        judge = isFourBall ? FourBallJudge.Standard : ThreeCushionJudge.Standard;
    }

    public void LayOut(StageWave wave)
    {
        SetCueBallIndex(wave.cueball);
        foreach (BallType ball in balls.ball) ball.in_game = ball.in_table_show = false;
        foreach (StageBall place in wave.initballs ?? [])
        {
            BallType ball = balls.ball[place.Index];
            ball.r = new Vect(place.X, place.Y, ball.r.z);
            ball.in_game = ball.in_table_show = true;
        }

        LayOut(balls);
    }

    /// <summary>The cue ball's way to the second ball: its places at the start and at each contact with a ball or cushion.</summary>
    public List<Vect> WayOf(StageStroke answer)
    {
        List<Vect> way = [GetCueBallPos()];
        Play(new PlannedShot(answer.Angle, answer.Power, answer.SpinX, answer.SpinY), answer.Speed);
        int balls = 0;
        foreach (Event3Cushion one in Physic.get_3Cushion_events())
        {
            bool isBall = one.eventType == BallPhysicDef.COLLTYPE_BALL;
            if (isBall && one.sourceBallId != cueBallIndex && one.colliBallId != cueBallIndex) continue;
            if (!isBall && (one.eventType != BallPhysicDef.COLLTYPE_WALL || one.sourceBallId != cueBallIndex)) continue;
            way.Add(one.sourceBallId == cueBallIndex ? one.sourceBallPos : one.colliBallPos);
            if (isBall && ++balls == 2) break;
        }

        return way;
    }

    /// <param name="shot">Played from the layout.</param>
    /// <param name="speed">The cue ball's speed after a stroke of full strength.</param>
    /// <param name="mostSpin">How far from the middle the cue can hit the ball.</param>
    public bool Solves(StageWave wave, in PlannedShot shot, double speed, double mostSpin)
    {
        analyser.Start(mostSpin);
        Play(shot, speed);
        CaromReport report = CaromReport.Read(Physic.get_3Cushion_events(), cueBallIndex);
        int points = judge.PointsOf(judge.ResultOf(report, 1 - cueBallIndex, isOver: true));
        return points > 0 && (wave.freeplay || wave.IsPlayedRight(analyser, isFourBall));
    }

    /// <summary>Whether the last stroke has met a ball, and before it as many cushions as the wave asks for.</summary>
    public bool HasBegunRight(StageWave wave) =>
        analyser.Facts.FirstHitBallId >= 0 && (wave.bankcount <= 0 || analyser.Facts.BankCount == wave.bankcount);

    void Play(in PlannedShot shot, double speed)
    {
        Strike(shot, speed, isBreak: false);
        int steps = 0;
        do
        {
            FixedUpdateCustom();
            analyser.Update(Step);
        }
        while (!isShotFinish() && ++steps < MostSteps);
    }
}

using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Computer;

/// <summary>His hand at the cue.</summary>
public abstract partial class ComputerPlayer
{
    /// <summary>Degrees from which on he looks for the line.</summary>
    const double Near = 5;

    const float LeastSwing = 0.1f, MostSwing = 0.3f;

    /// <summary>Where he has the cue, in degrees as the screen counts them.</summary>
    double currCueAngle;
    double targetCueAngle;
    double currCuePower;

    /// <summary>The first ball's middle is what the eye goes to.</summary>
    void BeginRoughTurn()
    {
        GameManager table = GameManager.Instant!;
        Vect from = table.GetCueBallPos();
        targetCueAngle = plan.Ball > 0 ? Vect.ComputeAngleBAC(from, from + Vect.one_y, table.GetBall(plan.Ball)!.r) : -plan.Shot.Angle;
        currCueAngle = (Cue?.GetCurrentCueAngle() ?? 0) + Stage.Random.Fraction(-5f, 5f);
        steps = Stage.Random.Whole(3, 7);
        Wait(0.3f, 0.8f);
    }

    void TurnRoughly()
    {
        double left = Left();
        if (--steps < 1)
        {
            TurnTo(currCueAngle + left);
            ChangeAIState(PlayerAIState.AI_CueThickness);
            return;
        }

        if (Math.Abs(left) < Near)
        {
            TurnTo(currCueAngle + left + Stage.Random.Fraction(-2f, 2f));
            steps = Math.Max(steps - 2, 0);
            Wait(0.2f, 0.5f);
            return;
        }

        TurnTo(currCueAngle + (left / 2));
        Wait(0.1f, 0.4f);
    }

    void BeginFineTurn()
    {
        targetCueAngle = -plan.Shot.Angle;
        steps = Stage.Random.Whole(3, 6);
        Wait(0.4f, 0.8f);
    }

    /// <summary>Nearer and nearer, a little too far now and then, until the line stands.</summary>
    void TurnFinely()
    {
        double left = Left();
        if (--steps < 1)
        {
            TurnTo(currCueAngle + left);
            bool hasSpin = plan.Shot is not { SpinX: 0, SpinY: 0 };
            ChangeAIState(match.isBreakCueBall ? PlayerAIState.AI_ShotMove : hasSpin ? PlayerAIState.AI_CueSpin : PlayerAIState.AI_ShotMoveDelay);
            return;
        }

        TurnTo(currCueAngle + (left * Stage.Random.Fraction(0.5f, 1.2f)));
        Wait(0.15f, 0.4f);
    }

    /// <summary>The short way round.</summary>
    double Left() => Math.IEEERemainder(targetCueAngle - currCueAngle, 360);

    void TurnTo(double angle)
    {
        currCueAngle = angle;
        Cue?.AICueAngle(angle);
    }

    void BeginPull()
    {
        // By now the cue points there; what the eye can't see any more still decides the shot.
        Cue?.SetCueAngle(-plan.Shot.Angle);
        currCuePower = 0;
        Wait(0.05f, 0.1f);
    }

    void DrawBack()
    {
        currCuePower = Math.Min(currCuePower + Stage.Random.Fraction(LeastSwing, MostSwing), plan.Shot.Power);
        Cue?.NetSyncCuePower(currCuePower);
        if (currCuePower >= plan.Shot.Power) ChangeAIState(PlayerAIState.AI_ShotWait);
        else Wait(0.05f, 0.1f);
    }

    void Shoot() => CueStrike.Play(GameManager.Instant!, plan.Shot.Power, Speed(match.isBreakCueBall));
}

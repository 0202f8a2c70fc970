using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Computer;

/// <summary>Turns the cue and draws it back, as a person would.</summary>
public abstract partial class ComputerPlayer
{
    /// <summary>Within this many degrees of its target, the cue is turned roughly onto it in one go.</summary>
    const double Near = 5;

    const float LeastSwing = 0.1f, MostSwing = 0.3f;

    /// <summary>The cue's direction in degrees on the screen. A shot's angle is the same with the opposite sign.</summary>
    double currCueAngle;
    double targetCueAngle;
    double currCuePower;

    /// <summary>Begins to turn the cue to the middle of the first ball, where a person would look first.</summary>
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

    /// <summary>Turns the cue closer to its line step by step, sometimes a little too far, and at last exactly onto it.</summary>
    void TurnFinely()
    {
        double left = Left();
        if (--steps < 1)
        {
            TurnTo(currCueAngle + left);
            bool hasSpin = plan.Shot is not { SpinX: 0, SpinY: 0 };
            ChangeAIState(
                match.isBreakCueBall ? PlayerAIState.AI_ShotMove : hasSpin ? PlayerAIState.AI_CueSpin : PlayerAIState.AI_ShotMoveDelay);
            return;
        }

        TurnTo(currCueAngle + (left * Stage.Random.Fraction(0.5f, 1.2f)));
        Wait(0.15f, 0.4f);
    }

    /// <summary>Degrees that the cue still has to turn, the short way round.</summary>
    double Left() => Math.IEEERemainder(targetCueAngle - currCueAngle, 360);

    void TurnTo(double angle)
    {
        currCueAngle = angle;
        Cue?.AICueAngle(angle);
    }

    void BeginPull()
    {
        // The cue is already turned, but a difference too small to see would still change the shot.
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

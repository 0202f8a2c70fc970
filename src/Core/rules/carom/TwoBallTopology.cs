using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules.Carom;

/// <summary>
/// Follows the cue ball and another ball from step to step, and finds out whether they will meet or have just missed each other.
/// </summary>
/// <param name="needed">Whether the cue ball has to meet the other ball; otherwise it mustn't.</param>
public sealed class TwoBallTopology(BallCushionUtil cushions, bool needed)
{
    public const double NEAR_MISS_THRESHOLD = 0.07500937007591135;
    public const double ENOUGH_MISS_THRESHOLD = 0.12001499212145816;
    const double DIST_CHECK_THRESHOLD = 0.18002248818218725;

    /// <summary>How many seconds pass for players during one second of the simulation.</summary>
    const double PHYSICSTIMESCALE = 2.666666600439286;

    /// <summary>Two balls are on a collision course if their centres would pass each other closer than this.</summary>
    readonly double widestPass = needed ? ENOUGH_MISS_THRESHOLD : 0.09001124409109362;

    BallType? cueBall, other;
    Vect lastWay, lastVelocity;
    double nearest, timeToCollision, lastTimeToCollision;
    bool closesIn, willCollide, couldMeet, canMeet, wasOnCourse;
    NARRATION narration, oldNarration;

    public NARRATION GetNarration() => narration;
    public bool IsNarrationChanged() => narration != oldNarration;
    public bool CanMeet() => canMeet;
    public bool IsMeetFlagChanged() => canMeet != couldMeet;
    public bool WillCollideEachOther() => willCollide;
    public bool IsLastWillCollideEachOther() => wasOnCourse && lastTimeToCollision < 2;
    public double GetCollisionTime() => timeToCollision;
    public bool IsBallKissed { get; private set; }
    public double GetSourceSpeed() => cueBall == null ? 0 : Vect.vec_abs(cueBall.v);
    public double GetDistance() => cueBall == null || other == null ? 0 : Vect.Distance(cueBall.r, other.r);

    public void SetBallKissed() => IsBallKissed = true;

    public void Reset()
    {
        (cueBall, other) = (null, null);
        lastWay = lastVelocity = default;
        closesIn = willCollide = wasOnCourse = canMeet = couldMeet = IsBallKissed = false;
        narration = oldNarration = NARRATION.NONE;
        nearest = 1000;
        timeToCollision = lastTimeToCollision = 0;
    }

    public void Set(BallType ball, BallType otherBall)
    {
        if (ball == cueBall && otherBall == other) return;
        (cueBall, other) = (ball, otherBall);
        lastWay = default;
    }

    public void Update(double elapsed)
    {
        (oldNarration, narration) = (narration, NARRATION.NONE);
        (wasOnCourse, willCollide) = (willCollide, false);
        (lastTimeToCollision, timeToCollision) = (timeToCollision, 100);
        Vect way = cueBall!.r - other!.r, velocity = cueBall.v - other.v;
        // For a new pair of balls there is no earlier step to compare with.
        if (lastWay != default) Look(way, velocity, elapsed);
        (lastWay, lastVelocity) = (way, velocity);
        couldMeet = canMeet;
        canMeet = closesIn && timeToCollision < 5;
    }

    void Look(Vect way, Vect velocity, double elapsed)
    {
        double before = Vect.vec_abs(lastWay), distance = Vect.vec_abs(way), speed = Vect.vec_abs(velocity);
        if (speed != 0)
        {
            timeToCollision = distance / speed * PHYSICSTIMESCALE;
            JudgeCourse(way, velocity, distance, speed, elapsed);
        }

        if (before > distance || willCollide)
        {
            nearest = Math.Min(nearest, distance);
            closesIn = true;
        }
        else if (before < distance && closesIn)
        {
            if (!needed || !LiesInCornerAhead()) JudgePass();
            closesIn = false;
            nearest = 1000;
        }
    }

    void JudgeCourse(Vect way, Vect velocity, double distance, double speed, double elapsed)
    {
        const double Near = 0.720089952728749;
        Vect along = Vect.vec_unit(way), course = Vect.vec_unit(velocity);
        double miss = Math.Abs((along.x * course.y - along.y * course.x) * distance);
        if (!(ComputeAngle(along, course) < 30) || !(miss < widestPass)) return;
        double braking = (speed - Vect.vec_abs(lastVelocity)) / elapsed;
        double left = speed * speed + 2 * braking * distance;
        if (braking < 0 && left > 0) timeToCollision = (Math.Sqrt(left) - speed) / braking * PHYSICSTIMESCALE;
        willCollide = true;
        if (distance < Near && timeToCollision < 3) SetNarration(speed < 0.5 ? NARRATION.CAN_COLLIDE_SLOW : NARRATION.CAN_COLLIDE);
        if (distance < DIST_CHECK_THRESHOLD && speed < 1 && timeToCollision > 1.5) SetNarration(NARRATION.SHORT_POWER);
    }

    void JudgePass()
    {
        if (nearest < NEAR_MISS_THRESHOLD) SetNarration(NARRATION.NEAR_MISS);
        else if (nearest < ENOUGH_MISS_THRESHOLD) SetNarration(NARRATION.ENOUGH_MISS);
    }

    /// <summary>Whether the other ball lies in the corner that the cue ball runs into. Then they may still meet on the way back.</summary>
    bool LiesInCornerAhead()
    {
        bool isInside = false;
        int cushion = cushions.FindCollidingCushion(cueBall!.r, cueBall.v, other!.r, ref isInside);
        return cushion > 0 && isInside && cushions.IsPosNearFromCorner(cushion, other.r, DIST_CHECK_THRESHOLD);
    }

    public void SetNarration(NARRATION found)
    {
        oldNarration = narration;
        switch (found)
        {
            case var _ when needed || found is < NARRATION.CAN_COLLIDE or > NARRATION.ENOUGH_MISS: narration = found; break;
            case NARRATION.SHORT_POWER: narration = NARRATION.SCREAM_NOPOWER; break;
            case NARRATION.NEAR_MISS: narration = NARRATION.NEAR_MISS_FOUL; break;
            case NARRATION.ENOUGH_MISS: narration = NARRATION.ENOUGH_MISS_FOUL; break;
            case var _ when timeToCollision < 3:
                narration = IsBallKissed ? NARRATION.KISS_MAKE_FOUL : NARRATION.CAN_BECOME_FOUL;
                break;
        }
    }

    /// <summary>Called when the cue ball will meet the needed ball before the opponent's: drops the warning of a foul.</summary>
    public void SetTargetBallMeetFirst()
    {
        if (narration is NARRATION.CAN_COLLIDE or NARRATION.CAN_COLLIDE_SLOW or NARRATION.SHORT_POWER
            or NARRATION.CAN_BECOME_FOUL or NARRATION.KISS_MAKE_FOUL or NARRATION.SCREAM_NOPOWER)
        {
            narration = NARRATION.NONE;
        }
    }

    /// <summary>0 for unit vectors that point against each other, 180 for the same direction.</summary>
    public static double ComputeAngle(Vect a, Vect b) => 2 * (90 - Math.Acos(Math.Min(1, Vect.vec_abs(a + b) * 0.5)) * Vect.Degrees);
}

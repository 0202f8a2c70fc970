using System.Numerics;

namespace Felthaven.Core.Physics;

/// <summary>One event of a carom shot: the stroke, a cushion of the cue ball or a contact of two balls.</summary>
public sealed class Event3Cushion(int index)
{
    public int eventId = index;
    public int eventType;
    public int sourceBallId;
    public int colliBallId;
    public int colliWallId;
    public Vect sourceBallPos;
    public Vect colliBallPos;

    /// <summary>Spin of the stroke; only the start event has one.</summary>
    public Vect spinW;

    /// <summary>Directions just after the event.</summary>
    public Vect srcBallVel;
    public Vect colBallVel;
    public double srcBallSpeed;
    public double colBallSpeed;

    /// <summary>Degrees: 180 for a path that went straight on, 0 for one that came back.</summary>
    public double changedAngle;
    public ROTATIONTYPE rotation;
    public double spinX;
    public double spinY;

    /// <summary>The previous event of the same ball.</summary>
    public Event3Cushion? linkedEvent;
    public int proceed_tick_num;

    public void SetInitBall(int sourceBallId, Vect initPos, Vect spinW, double spinX, double spinY, Vect srcvelocity, int proceed_tick_num)
    {
        Begin(BallPhysicDef.COLLITYPE_INIT_BALL, sourceBallId, -1, -1, initPos, srcvelocity, proceed_tick_num);
        this.spinW = spinW;
        this.spinX = spinX;
        this.spinY = spinY;
        srcBallSpeed = Vect.vec_abs(srcvelocity);
    }

    public void SetWallCollision(int sourceBallId, int colliWallId, Vect sourcePos, Vect srcvelocity, int proceed_tick_num)
    {
        Begin(BallPhysicDef.COLLTYPE_WALL, sourceBallId, 0, colliWallId, sourcePos, srcvelocity, proceed_tick_num);
    }

    public void SetBallCollision(
        int sourceBallId, int colliBallId, Vect sourcePos, Vect colliPos, Vect srcvelocity, Vect colvelocity, int proceed_tick_num)
    {
        Begin(BallPhysicDef.COLLTYPE_BALL, sourceBallId, colliBallId, 0, sourcePos, srcvelocity, proceed_tick_num);
        colliBallPos = colliPos;
        colBallVel = Vect.vec_unit(colvelocity);
        srcBallSpeed = Vect.vec_abs(srcvelocity);
        colBallSpeed = Vect.vec_abs(colvelocity);
    }

    void Begin(int type, int sourceBall, int otherBall, int wall, Vect position, Vect velocity, int tick)
    {
        eventType = type;
        sourceBallId = sourceBall;
        colliBallId = otherBall;
        colliWallId = wall;
        sourceBallPos = position;
        srcBallVel = Vect.vec_unit(velocity);
        colliBallPos = colBallVel = spinW = default;
        srcBallSpeed = colBallSpeed = spinX = spinY = 0;
        changedAngle = 0;
        rotation = ROTATIONTYPE.ROTATE_UNKNOWN;
        linkedEvent = null;
        proceed_tick_num = tick;
    }

    public void SetLinkedEvent(Event3Cushion linked) => linkedEvent = linked;

    public void UpdateRotationAngle()
    {
        if (linkedEvent == null) return;
        Vect before = linkedEvent.srcBallVel;
        double turn = Math.Asin(before.x * srcBallVel.y - before.y * srcBallVel.x) * Vect.Degrees;
        rotation = turn < 0 ? ROTATIONTYPE.ROTATE_CW : ROTATIONTYPE.ROTATE_CCW;
        changedAngle = (Math.Acos(Vect.vec_abs(before + srcBallVel) * 0.5) * -Vect.Degrees + 90) * 2;
    }

    public bool IsSameEvent(Event3Cushion other) =>
        eventType == other.eventType && sourceBallId == other.sourceBallId
        && colliBallId == other.colliBallId && colliWallId == other.colliWallId;

    public double GetSourceSpeed() => srcBallSpeed;

    public double GetTargetSpeed() => colBallSpeed;

    /// <summary>Thickness of a ball contact in degrees: 0 full, towards 90 ever thinner.</summary>
    public double GetCollapseAngle() =>
        linkedEvent == null ? 90 : 180 - Math.Abs(Vect.ComputeAngleBAC(sourceBallPos, linkedEvent.sourceBallPos, colliBallPos));

    /// <summary>Degrees from +y, positive counter-clockwise.</summary>
    public double GetSourceDirAngle() => Vect.ComputeAngleBAC(default, Vect.one_y, srcBallVel);

    public double GetSourceDirAngleChange() =>
        linkedEvent == null ? 0 : GetSourceDirAngle() - linkedEvent.GetSourceDirAngle();

    /// <summary>Seconds of play since the linked event.</summary>
    public float GetRollTime() => (float)(proceed_tick_num - (linkedEvent?.proceed_tick_num ?? 0)) * 0.02f;

    /// <summary>The sense in which the path over three points turns, and the angle at the middle one.</summary>
    public static ROTATIONTYPE GetRotation(Vector2 pos1, Vector2 midpos, Vector2 pos3, out float dotAngle)
    {
        Vector2 back = Vector2.Normalize(pos1 - midpos);
        Vector2 on = Vector2.Normalize(pos3 - midpos);
        dotAngle = MathF.Acos(back.X * on.X + back.Y * on.Y) * (float)Vect.Degrees;
        return MathF.Asin(back.X * on.Y - back.Y * on.X) > 0 ? ROTATIONTYPE.ROTATE_CW : ROTATIONTYPE.ROTATE_CCW;
    }
}

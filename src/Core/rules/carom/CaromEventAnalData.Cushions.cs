using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules.Carom;

/// <summary>Handles the cue ball's contacts with cushions.</summary>
public sealed partial class CaromEventAnalData
{
    const double LongX = BallPoolDef.TABLE_W * 0.5, ShortY = BallPoolDef.TABLE_L * 0.5;

    /// <summary>Notes an event, and returns whether the cue ball still has to meet its second ball.</summary>
    public bool ProcessEvent(Event3Cushion one)
    {
        switch (one.eventType)
        {
            case BallPhysicDef.COLLITYPE_INIT_BALL: OnInitBall(one); break;
            case BallPhysicDef.COLLTYPE_WALL when one.sourceBallId == CueBallId: OnWallCollision(one); break;
            case BallPhysicDef.COLLTYPE_BALL: OnBallCollision(one); break;
        }

        LastEventId = one.eventId;
        return TargetHitBallId == None;
    }

    void OnInitBall(Event3Cushion one)
    {
        CueBallId = one.sourceBallId;
        sideSpin = one.spinX > 0 ? SPINTYPE.SPIN_CW : one.spinX < 0 ? SPINTYPE.SPIN_CCW : SPINTYPE.NONE;
        startDirection = one.srcBallVel;
        double share = one.spinY / spinLimit;
        (IsFollowShot, IsDrawShot) = (share <= -StrongSpin, share >= StrongSpin);
    }

    void OnWallCollision(Event3Cushion one)
    {
        if (firstTurn == ROTATIONTYPE.ROTATE_UNKNOWN)
        {
            firstTurn = one.rotation;
            if (firstTurn != ROTATIONTYPE.ROTATE_UNKNOWN && sideSpin != SPINTYPE.NONE) IsReverseSpin = (int)firstTurn != (int)sideSpin;
        }

        int cushion = CushionId.getCushionIdFromWallId(one.colliWallId);
        if (hitCushions.Count == 0 || hitCushions[^1] != cushion)
        {
            hitCushions.Add(cushion);
            UpdateWallRotation();
        }

        if (hitCushions.Count == 1)
        {
            CheckCutShot(one);
            if (FindNearestBall(one, cushion) is var nearest and not None) nearestToCushion = nearest;
        }

        if (FirstHitBallId == None) BankCount++;
        if (TargetHitBallId == None) WallHitCount++;
    }

    /// <summary>
    /// Finds out which way round the ball travels, from the second cushion on: between the first two it often just crosses a corner.
    /// </summary>
    void UpdateWallRotation()
    {
        if (WallRotation != ROTATIONTYPE.ROTATE_UNKNOWN) return;
        for (int i = 1; i + 1 < hitCushions.Count && WallRotation == ROTATIONTYPE.ROTATE_UNKNOWN; i++)
        {
            WallRotation = GetWallRotation(hitCushions[i], hitCushions[i + 1]);
        }
    }

    public static ROTATIONTYPE GetWallRotation(int from, int to) => (to - from) switch
    {
        1 or -3 => ROTATIONTYPE.ROTATE_CW,
        -1 or 3 => ROTATIONTYPE.ROTATE_CCW,
        _ => ROTATIONTYPE.ROTATE_UNKNOWN,
    };

    /// <summary>In a cut shot the first ball turns the cue ball one way, and the first cushion turns it the other way.</summary>
    void CheckCutShot(Event3Cushion one)
    {
        const double Steepest = 15;
        if (IsReverseSpin || BankCount > 0) return;
        if (one.linkedEvent is not { eventType: BallPhysicDef.COLLTYPE_BALL } ball || ball.rotation == one.rotation) return;
        if (CushionId.isShortCushion(hitCushions[0]))
        {
            IsCutShot = true;
            return;
        }

        // The direction along the long cushions in which the cue ball started.
        double along = startDirection.y > 0 ? 1 : -1;
        double side = Math.Asin(startDirection.x * along);
        double angle = Math.Acos(startDirection.y * along) * Vect.Degrees;
        if ((one.rotation == ROTATIONTYPE.ROTATE_CW ? -side : side) > 0 && Math.Abs(angle) > Steepest) IsCutShot = true;
    }

    /// <summary>
    /// The ball that the cue ball was probably sent to: the nearest to where it met its first cushion, on the side to which it rebounds. -1
    /// for none.
    /// </summary>
    int FindNearestBall(Event3Cushion one, int cushion)
    {
        const double Far = 10;
        Vect touch = one.sourceBallPos;
        Vect ahead = touch + one.srcBallVel;
        Vect across = CushionId.isLongCushion(cushion) ? new Vect(-touch.x, touch.y, 0) : new Vect(touch.x, -touch.y, 0);
        int nearest = None;
        double least = Far;
        for (int i = 0; i < ballCount; i++)
        {
            if (i == CueBallId) continue;
            double s = 0, t = 0;
            if (Vect.lineIntersect2Dim(places[i], ahead, touch, across, ref s, ref t) && s is > 0 and < 1 && t is > 0 and < 1) continue;
            double distance = Vect.Distance(places[i], touch);
            if (distance < least) (nearest, least) = (i, distance);
        }

        return nearest;
    }

    /// <summary>
    /// A grand shot goes round the whole table: over seven cushions, or over both short ones and back near the first of them.
    /// </summary>
    void CheckGrandShot()
    {
        const int WholeRound = 7, LeastRound = 4;
        if (hitCushions.Count >= WholeRound)
        {
            IsGrandRotation = true;
            return;
        }

        int first = hitCushions.Find(CushionId.isShortCushion);
        if (first == 0 || !hitCushions.Contains(6 - first) || hitCushions.Count < LeastRound) return;
        double line = first == 2 ? -ShortY : ShortY;
        if (Math.Abs(places[TargetHitBallId].y - line) < LongX) IsGrandRotation = true;
    }
}

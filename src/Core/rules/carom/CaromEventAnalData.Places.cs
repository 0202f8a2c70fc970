/*
 * Follows the balls between their contacts to comment on near misses, possible fouls and, in
 * 4-ball, the position left at the end. Update runs after the step's events and relies on the hit
 * balls and kiss flags that they have set. Once a first ball is met, toTarget compares the cue
 * ball with the ball still needed, and in 4-ball toRival compares it with the opponent's cue ball;
 * before that, only shots over three or more cushions are watched. OnEnd judges the resting balls
 * and carries the streak on to the next shot.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules.Carom;

/// <summary>Watches balls that nearly meet while they roll, and judges how they lie at the end.</summary>
public sealed partial class CaromEventAnalData
{
    Vect lastPlace;

    /// <summary>Called in every step of the shot, after its events.</summary>
    public void Update(double elapsed)
    {
        const double Late = 3, Slow = 1;
        // With fewer than three cushions a 3-cushion shot can't score yet, so its near misses
        // aren't followed.
        if (CueBallId != None && (Is4BallGameMode || WallHitCount > 2)) CheckBallPositions(elapsed);
        if (rollTime > Late && !toTarget.CanMeet() && toRival.CanMeet() && toTarget.GetSourceSpeed() < Slow) SetNarration(NARRATION.DOT3);
    }

    void CheckBallPositions(double elapsed)
    {
        // The score settles a 3-cushion shot, but in 4-ball the cue ball can still foul on the
        // opponent's ball afterwards.
        if (!Is4BallGameMode && IsScored) return;
        BallType cueBall = table.GetBall(CueBallId)!;
        if (FirstHitBallId != None)
        {
            toTarget.Set(cueBall, table.GetBall(GetTargetBallId())!);
            if (!IsScored && !RivalCueballHit) WatchTarget(elapsed);
            if (Is4BallGameMode && !RivalCueballHit) CheckCueBallFoul(cueBall, elapsed);
        }
        else if (BankCount > 2) WatchBank(cueBall.r);

        // Stored last, since WatchBank needs the place from the step before.
        lastPlace = cueBall.r;
    }

    void WatchTarget(double elapsed)
    {
        const double Late = 3, Rolling = 1;
        toTarget.Update(elapsed);
        NARRATION found = toTarget.GetNarration();
        bool isWorthIt = found switch
        {
            NARRATION.NONE => false,
            NARRATION.CAN_COLLIDE => TargetBallKissCount > 0,
            NARRATION.CAN_COLLIDE_SLOW => rollTime >= Late,
            _ => true,
        };
        if (isWorthIt && toTarget.IsNarrationChanged()) SetNarration(found);
        // Asks for a kiss in this very step, because the count stays at 1 long after the target's
        // first kiss.
        if (TargetBallKissCount != 1 || !(cueBallKissed || targetKissed || othersKissed)) return;
        if (toTarget.IsMeetFlagChanged() && !toTarget.CanMeet()) SetNarration(NARRATION.TARGETKISSEDAWAY);
        else if (toTarget.GetSourceSpeed() > Rolling) SetNarration(NARRATION.TARGETKISSED);
    }

    /// <summary>Notes when the cue ball, after three cushions or more, misses both balls: between them or past them.</summary>
    void WatchBank(Vect here)
    {
        const double Together = 6 * D;
        (int first, int second) = ObjectBalls;
        (Vect one, Vect other) = (table.GetBall(first)!.r, table.GetBall(second)!.r);
        double between = 0, along = 0;
        if (Vect.Distance(one, other) >= Together || !Vect.lineIntersect2Dim(one, other, here, lastPlace, ref between, ref along)) return;
        // Here along is 0 at the present place and 1 at lastPlace. At 1.5 the crossing lies half a
        // step behind lastPlace, so the cue ball has just passed the line through both balls.
        if (along is not (> 1 and < 2)) return;
        double near = Math.Min(Vect.Distance(here, one), Vect.Distance(here, other));
        SetNarration(between is < 0 or > 1 ? NARRATION.BANK3_OUTSIDE_MISS
            : near < TwoBallTopology.NEAR_MISS_THRESHOLD ? NARRATION.BANK3_INTERSECT_NEAR_MISS : NARRATION.BANK3_INTERSECT_MISS);
    }

    void CheckCueBallFoul(BallType cueBall, double elapsed)
    {
        const double Near = 4 * D;
        if (table.GetBall(GetRivalCueBallId) is not { in_game: true, in_hole: 0 } rival) return;
        if (cueBallKissed || rivalKissed) toRival.SetBallKissed();
        toRival.Set(cueBall, rival);
        toRival.Update(elapsed);
        // The target counts as first if the opponent's ball isn't on course or would be met later:
        // collision times of 0.4 and 0.7 put the target first.
        bool isTargetFirst = !toRival.WillCollideEachOther() || toTarget.GetCollisionTime() < toRival.GetCollisionTime();
        if (toTarget.WillCollideEachOther() && isTargetFirst) toRival.SetTargetBallMeetFirst();
        NARRATION found = toRival.GetNarration();
        // While a collision with the opponent's ball is due, the finding is noted in every step,
        // otherwise only when it changes. CAN_BECOME_FOUL also needs a distance below 4 * D.
        if (found != NARRATION.NONE && (toRival.IsNarrationChanged() || toRival.WillCollideEachOther())
            && (found != NARRATION.CAN_BECOME_FOUL || toRival.GetDistance() < Near))
        {
            SetNarration(found);
        }

        if (toRival.IsMeetFlagChanged() && toRival.IsBallKissed && !toRival.CanMeet() && toRival.IsLastWillCollideEachOther())
        {
            SetNarration(NARRATION.KISS_SAVE_FOUL);
        }
    }

    /// <summary>Called when all balls rest.</summary>
    /// <param name="passesTurns">Whether the opponent plays next after a shot that doesn't score.</param>
    /// <param name="scored">Whether the shot has brought points. In some rooms not every shot that meets both balls does.</param>
    public void OnEnd(bool passesTurns, bool scored)
    {
        if (Is4BallGameMode && CueBallId != None) JudgeLeave(passesTurns);
        StreakCount = scored ? StreakCount + 1 : 0;
    }

    /// <summary>Notes how well the red balls lie for the next shooter.</summary>
    void JudgeLeave(bool passesTurns)
    {
        const double AtCushion = 0.65 * D;
        BallType? rival = table.GetBall(GetRivalCueBallId) is { in_game: true, in_hole: 0 } ball ? ball : null;
        bool isRivals = rival != null && passesTurns && !IsSuccess;
        (Vect shooter, Vect other) = (table.GetBall(CueBallId)!.r, rival?.r ?? new Vect(1, 1, 0));
        if (isRivals) (shooter, other) = (other, shooter);
        (Vect near, Vect far) = (table.GetBall(2)!.r, table.GetBall(3)!.r);
        bool blocksFirst = Vect.CheckBallRayBlockedByBall(shooter, near, other, D / 2);
        bool blocksSecond = Vect.CheckBallRayBlockedByBall(shooter, far, other, D / 2);
        if ((blocksFirst && blocksSecond) || Vect.GetSidesBallRayBlockedByBall(near, far, 0, other, D / 2) > 0)
        {
            SetNarration(isRivals ? NARRATION.FINISH_RIVAL_WORST : NARRATION.FINISH_ME_WORST);
            return;
        }

        if (cushions.CheckBallIsNearCushion(shooter, AtCushion)) return;
        // From here near is the ball to play first: ball 3 if ball 2 is blocked, otherwise the
        // closer one.
        if (blocksFirst || Vect.Distance(shooter, near) >= Vect.Distance(shooter, far)) (near, far) = (far, near);
        if (LieWell(shooter, near, far)) SetNarration(isRivals ? NARRATION.FINISH_RIVAL_GOOD : NARRATION.FINISH_ME_GOOD);
    }

    static bool LieWell(Vect shooter, Vect near, Vect far)
    {
        double way = Vect.Distance(shooter, near), gap = Vect.Distance(near, far);
        double angle = Math.Abs(Vect.ComputeAngleBAC(near, shooter, far));
        // With way 3 * D, angle 120 and gap 6 * D the balls lie well. With way 1.5 * D they don't,
        // because so close to the first ball only a gap below 4 * D will do.
        return way < 10 * D && angle < 145 && (gap < 4 * D || (way > 2 * D && angle > 115 && gap < 10 * D));
    }
}

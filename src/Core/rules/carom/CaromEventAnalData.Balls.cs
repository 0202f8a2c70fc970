/*
 * Turns the contacts between balls into facts about the running carom shot and into the comment on
 * it. ProcessEvent hands over each such event, and its path then depends on whether the cue ball
 * takes part and on which balls it has met so far. The kiss flags set on the way last for one
 * step, and Update reads them after the step's events. Only one comment can wait, so a later
 * SetNarration overwrites an earlier one.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules.Carom;

/// <summary>Handles the contacts between balls.</summary>
public sealed partial class CaromEventAnalData
{
    /// <summary>Angles of a contact in degrees: 0 is a full hit, 90 the thinnest.</summary>
    const double Thin = 80, Thick = 30;

    void OnBallCollision(Event3Cushion one)
    {
        // In its own contacts the cue ball always counts as the source.
        if (one.colliBallId == CueBallId) (one.sourceBallId, one.colliBallId) = (one.colliBallId, one.sourceBallId);
        if (one.sourceBallId != CueBallId)
        {
            MeetEachOther(one);
            return;
        }

        int ball = one.colliBallId;
        if (Is4BallGameMode && ball == GetRivalCueBallId)
        {
            RivalCueballHit = true;
            SetNarration(NARRATION.FOUL);
        }

        // In 4-ball the opponent's cue ball also fills one of the two places, so IsScored can be
        // true after a foul; IsSuccess therefore checks RivalCueballHit too.
        if (FirstHitBallId == None) MeetFirst(one);
        else if (ball == FirstHitBallId) MeetFirstAgain(one);
        else if (TargetHitBallId == None) MeetSecond(one);
    }

    void MeetEachOther(Event3Cushion one)
    {
        othersKissed = true;
        if (Is4BallGameMode) rivalKissed = Takes(one, GetRivalCueBallId);
        if (IsScored || RivalCueballHit || !Takes(one, GetTargetBallId())) return;
        targetKissed = true;
        TargetBallKissCount++;
    }

    static bool Takes(Event3Cushion one, int ball) => one.sourceBallId == ball || one.colliBallId == ball;

    void MeetFirst(Event3Cushion one)
    {
        if (one.GetCollapseAngle() > Thin) SetNarration(NARRATION.ULTRA_THIN);
        FirstHitBallId = one.colliBallId;
        if (IsTryKissShot(one, isKiss: false)) NoteKissShot();
        // Without a cushion first, nearestToCushion is still -1 and differs from the ball, so
        // TriedPattern is set only after one or two cushions.
        if (BankCount > 2 || FirstHitBallId != nearestToCushion || one.linkedEvent is not { } before) return;
        // The casts need both enums to number their senses alike. Clockwise side spin, a
        // counterclockwise linked event and a clockwise turn here give PLATE; without side spin
        // the same turns give TICKY.
        TriedPattern = one.rotation != before.rotation
            ? sideSpin != SPINTYPE.NONE && (int)sideSpin != (int)before.rotation ? _3CUSHION_PATTERN.PLATE : _3CUSHION_PATTERN.TICKY
            : IsReverseSpin && BankCount >= 2 ? _3CUSHION_PATTERN.PLATE : _3CUSHION_PATTERN.RAILBANK;
        if (TriedPattern == _3CUSHION_PATTERN.RAILBANK)
        {
            if (one.GetCollapseAngle() < Thick) SetNarration(NARRATION.TOO_THICK);
        }
        else if (one.GetCollapseAngle() > Thin) SetNarration(NARRATION.TOO_THIN);
    }

    void MeetFirstAgain(Event3Cushion one)
    {
        const double Early = 2;
        if (!IsScored && !RivalCueballHit && ++FirstBallKissCount == 1)
        {
            if (IsTryKissShot(one, isKiss: true)) NoteKissShot();
            else if (!IsKissShot && (toTarget.CanMeet() || rollTime < Early)) SetNarration(NARRATION.FIRSTHITBALL_KISS1);
        }

        cueBallKissed = true;
    }

    void NoteKissShot()
    {
        SetNarration(NARRATION.TRYKISSSHOT);
        IsKissShot = true;
    }

    void MeetSecond(Event3Cushion one)
    {
        // Has to be set first: IsScored and CheckGrandShot read it, and ProcessEvent uses it to
        // report that the second ball has been met.
        TargetHitBallId = one.colliBallId;
        CheckGrandShot();
        if (RivalCueballHit) return;
        if (!IsScored) SetNarration(NARRATION.NOTSCORED_HIT, replaces: true);
        else if (TargetBallKissCount > 0)
            SetNarration(IsKissShot ? NARRATION.SCOREDKISSSHOT : NARRATION.SCOREDBYTARGETKISS, replaces: true);
        else if (FirstBallKissCount > 0) SetNarration(IsKissShot ? NARRATION.SCOREDKISSSHOT : NARRATION.SCOREDBYFIRSTKISS, replaces: true);
        else if (IsGrandRotation) SetNarration(NARRATION.SCOREDGRANDROTATION, replaces: true);
        else if (one.GetCollapseAngle() > Thin) SetNarration(NARRATION.SCORENARROWLY);
        else SetNarration(NARRATION.SCOREDNICE, replaces: true);
    }

    /// <summary>
    /// Whether the shooter wants a kiss: the object ball lies close to a cushion, and is meant to rebound into the cue ball.
    /// </summary>
    bool IsTryKissShot(Event3Cushion one, bool isKiss)
    {
        const double Frozen = 0.04500562204554681, Close = 0.09001124409109362, Reversed = 150;
        const float AtOnce = 0.2f;
        Vect place = places[one.colliBallId];
        // The place dates from before the stroke, so a later kiss is also judged by where the ball
        // lay at first.
        double gap = Math.Min(LongX - Math.Abs(place.x), ShortY - Math.Abs(place.y));
        if (gap >= (isKiss ? Close : Frozen)) return false;
        if (!isKiss && (Math.Abs(one.GetSourceDirAngleChange()) > Reversed || one.GetTargetSpeed() < one.GetSourceSpeed() / 10))
            return true;
        // What remains must happen at once and without a cushion in between: right after the
        // stroke, or as a repeat on the same ball whose earlier contact followed the stroke or has
        // no linked event.
        if (one.GetRollTime() >= AtOnce || one.linkedEvent is not { } before) return false;
        return before.eventType == BallPhysicDef.COLLITYPE_INIT_BALL
            || (before.eventType == one.eventType && before.colliBallId == one.colliBallId
                && before.linkedEvent is null or { eventType: BallPhysicDef.COLLITYPE_INIT_BALL });
    }
}

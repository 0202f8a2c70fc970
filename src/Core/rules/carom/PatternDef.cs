using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules.Carom;

/// <summary>Whether the cue ball turns the same way at the first cushion as at the event before it.</summary>
public enum PatternTurn
{
    Any = -1,
    Same = 0,
    Changed = 1,
}

/// <summary>
/// One way that a cue ball can take: its first ball and three cushions, in a certain order. Follows the events of a shot until they differ
/// from that.
/// </summary>
/// <param name="steps">0 for the ball, 1 to 4 for a cushion.</param>
public sealed class PatternDef(_3CUSHION_PATTERN pattern, int[] steps, PatternTurn turn)
{
    int next, cueBall, firstBall;
    bool knowsTurn;

    public _3CUSHION_PATTERN Pattern => pattern;
    public IReadOnlyList<int> Steps => steps;

    /// <summary>How many steps of the pattern the shot has made.</summary>
    public int GetStep { get; private set; }

    public bool IsMatchFailed { get; private set; }

    public void Reset()
    {
        IsMatchFailed = knowsTurn = false;
        GetStep = next = 0;
        cueBall = firstBall = -1;
    }

    /// <summary>Looks at the events since the last call, and returns whether one of them completes the pattern.</summary>
    public bool Match(List<Event3Cushion> events)
    {
        for (; !IsMatchFailed && GetStep < steps.Length && next < events.Count; next++)
        {
            Event3Cushion one = events[next];
            // A contact that was recorded twice counts once, and other balls' events don't count.
            if (next > 0 && (one.IsSameEvent(events[next - 1]) || one.sourceBallId != cueBall)) continue;
            switch (one.eventType)
            {
                case BallPhysicDef.COLLITYPE_INIT_BALL: cueBall = one.sourceBallId; break;
                case BallPhysicDef.COLLTYPE_WALL: MeetCushion(one); break;
                case BallPhysicDef.COLLTYPE_BALL: MeetBall(one); break;
            }

            if (GetStep == steps.Length) return true;
        }

        return false;
    }

    void MeetCushion(Event3Cushion one)
    {
        if (steps[GetStep] == 0 || steps[GetStep] != CushionId.getCushionIdFromWallId(one.colliWallId) || !TurnsRight(one))
            IsMatchFailed = true;
        else GetStep++;
    }

    bool TurnsRight(Event3Cushion one)
    {
        if (knowsTurn || one.linkedEvent == null) return true;
        knowsTurn = true;
        return turn == PatternTurn.Any || one.rotation == one.linkedEvent.rotation == (turn == PatternTurn.Same);
    }

    void MeetBall(Event3Cushion one)
    {
        if (steps[GetStep] != 0) IsMatchFailed = true;
        else if (firstBall < 0)
        {
            firstBall = one.colliBallId;
            GetStep++;
        }
    }
}

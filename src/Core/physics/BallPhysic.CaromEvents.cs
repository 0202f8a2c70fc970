using static Felthaven.Core.Physics.BallPhysicDef;

namespace Felthaven.Core.Physics;

/// <summary>
/// Records the events of a carom shot, for scoring and commentary. A touch that takes several passes of the simulation is recorded once.
/// </summary>
public sealed partial class BallPhysic
{
    /// <summary>After this many seconds the same cushion counts again.</summary>
    const double SameCushionPause = 0.30000001192092896;

    readonly List<Event3Cushion> event3CushionList = [], spareEvents = [];

    /// <summary>
    /// Uses the event objects of one shot again for the next. Only for tables that try shots out, where nobody keeps the events.
    /// </summary>
    internal bool ReusesEvents { get; set; }

    public void clear_3chushion_event()
    {
        if (ReusesEvents) spareEvents.AddRange(event3CushionList);
        event3CushionList.Clear();
    }

    /// <summary>Returns the list itself, not a copy: it grows while the shot runs.</summary>
    public List<Event3Cushion> get_3Cushion_events() => event3CushionList;

    public void add_init_ball_event(BallType ball, double spin_ui_x, double spin_ui_y)
    {
        Event3Cushion start = NextEvent();
        start.SetInitBall(ball.nr, ball.r, ball.w, spin_ui_x, spin_ui_y, ball.v, 0);
        event3CushionList.Add(start);
    }

    /// <summary>Runs the clocks that keep one cushion touch from counting twice.</summary>
    public void proceed_dt_3cushion_wall_deltatime(BallsType balls, double dt)
    {
        for (int i = 0; i < balls.nr; i++)
        {
            if (balls.ball[i].final_wall_id >= 0) balls.ball[i].final_wall_deltatime += dt;
        }
    }

    public bool is_valid_3cushion_ball_wall_event_tick(BallType ball, int wallId) =>
        ball.nr == cueBallIndex
        && (event3CushionList.Count == 0 || ball.final_wall_id < 0 || wallId != ball.final_wall_id
            || ball.final_wall_deltatime >= SameCushionPause);

    public bool is_valid_3cushion_ball_ball_event_tick(BallType sourceBall, BallType colliBall, int proceed_tick_num)
    {
        for (int i = event3CushionList.Count - 1; i >= 0; i--)
        {
            Event3Cushion earlier = event3CushionList[i];
            if (earlier.proceed_tick_num != proceed_tick_num) break;
            if (earlier.eventType != COLLTYPE_BALL) continue;
            if ((earlier.sourceBallId == sourceBall.nr && earlier.colliBallId == colliBall.nr)
                || (earlier.sourceBallId == colliBall.nr && earlier.colliBallId == sourceBall.nr))
            {
                return false;
            }
        }
        return true;
    }

    void AddCushionEvent(BallType ball, BorderType wall, int proceed_tick_num)
    {
        Event3Cushion touch = NextEvent();
        touch.SetWallCollision(ball.nr, wall.nr, ball.r, ball.v, proceed_tick_num);
        Append(touch);
    }

    void NoteBallContact(BallType b1, BallType b2, int proceed_tick_num)
    {
        if (!is_valid_3cushion_ball_ball_event_tick(b2, b1, proceed_tick_num)) return;
        if (RecordsEvents)
        {
            // The first event is the stroke. Its ball, the cue ball, counts as the source of all its contacts.
            bool isFirstSource = event3CushionList.Count > 0 && event3CushionList[0].sourceBallId == b1.nr;
            var (source, other) = isFirstSource ? (b1, b2) : (b2, b1);
            Event3Cushion contact = NextEvent();
            contact.SetBallCollision(source.nr, other.nr, source.r, other.r, source.v, other.v, proceed_tick_num);
            Append(contact);
        }
        b1.final_wall_id = b2.final_wall_id = -1;
        b1.final_wall_deltatime = b2.final_wall_deltatime = 0;
    }

    Event3Cushion NextEvent()
    {
        if (spareEvents.Count == 0) return new(event3CushionList.Count);
        Event3Cushion next = spareEvents[^1];
        spareEvents.RemoveAt(spareEvents.Count - 1);
        next.eventId = event3CushionList.Count;
        return next;
    }

    void Append(Event3Cushion next)
    {
        update_cushion_event_ball_rotation(next);
        event3CushionList.Add(next);
    }

    /// <summary>Links an event to the previous one of the same ball, and computes from both how the ball's path turned.</summary>
    public void update_cushion_event_ball_rotation(Event3Cushion curevent)
    {
        for (int i = event3CushionList.Count - 1; i >= 0; i--)
        {
            if (event3CushionList[i].sourceBallId != curevent.sourceBallId) continue;
            curevent.SetLinkedEvent(event3CushionList[i]);
            curevent.UpdateRotationAngle();
            return;
        }
    }
}

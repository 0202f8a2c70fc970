/*
 * Drives the carom contact code directly, without a table, and counts the events it records. The
 * constructor records the opening event of ball 0, so each count starts at 1. Touch and Meet each
 * force one contact and return the new total, which shows whether that contact added an event.
 * xUnit builds a new instance for each test, so no events carry over.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

/// <summary>Scoring counts events, so one touch must be one event.</summary>
public class CaromEventTests
{
    readonly BallPhysic physic = new();
    readonly BallsType balls = new() { nr = 3, ball = NewBalls.Carom(3) };
    readonly BordersType walls = CaromWalls.All;

    public CaromEventTests()
    {
        physic.set_physic_mode(physic_mode.mode_3cushion);
        physic.add_init_ball_event(balls.ball[0], 0, 0);
    }

    int Touch(int ball, int element, int tick)
    {
        // Set anew each time, so that every touch starts from the same speed.
        balls.ball[ball].v = new(1, 1, 0);
        physic.ball_wall_interaction(balls.ball[ball], walls.border[element], tick);
        return physic.get_3Cushion_events().Count;
    }

    int Meet(int first, int second, int tick)
    {
        // The centres lie 0.06 apart along y, whichever ball is named first.
        balls.ball[first].r = new(0, 0.06, 0);
        balls.ball[second].r = default;
        physic.ball_ball_interaction(balls.ball[first], balls.ball[second], tick);
        return physic.get_3Cushion_events().Count;
    }

    [Fact]
    public void One_cushion_touch_is_one_event()
    {
        Assert.Equal(2, Touch(0, 0, 1));
        // Element 1 in the same tick as element 0 adds nothing.
        Assert.Equal(2, Touch(0, 1, 1));
        physic.proceed_dt_3cushion_wall_deltatime(balls, 0.29);
        // After 0.29 s a repeated touch is still the old one; 0.02 s later it counts as new.
        Assert.Equal(2, Touch(0, 0, 39));
        physic.proceed_dt_3cushion_wall_deltatime(balls, 0.02);
        Assert.Equal(3, Touch(0, 0, 42));
        Assert.Equal(4, Touch(0, 4, 43));
        Assert.Equal(5, Meet(1, 0, 44));
        // The same cushion counts again after two ticks, because a ball contact came between.
        Assert.Equal(6, Touch(0, 4, 45));
        // Ball 1 didn't open the shot, so its cushion touch leaves no event.
        Assert.Equal(6, Touch(1, 4, 46));
        Assert.Equal(-1, balls.ball[1].final_wall_id);
    }

    [Fact]
    public void One_contact_of_two_balls_is_one_event_a_step()
    {
        Assert.Equal(2, Meet(1, 0, 7));
        // Swapping the balls within a tick adds nothing, but another pair or the next tick does.
        Assert.Equal(2, Meet(0, 1, 7));
        Assert.Equal(3, Meet(2, 0, 7));
        Assert.Equal(4, Meet(0, 1, 8));
        Assert.All(physic.get_3Cushion_events(), item => Assert.Equal(0, item.sourceBallId));
    }

    [Fact]
    public void A_cushion_event_records_how_the_balls_path_turned()
    {
        balls.ball[0].v = new(0, 1, 0);
        // The opening event is made again, since the constructor recorded it before the ball had
        // this speed.
        physic.clear_3chushion_event();
        physic.add_init_ball_event(balls.ball[0], 0, 0);
        balls.ball[0].v = new(1, 1, 0);
        physic.ball_wall_interaction(balls.ball[0], walls.border[4], 50);
        Event3Cushion touch = physic.get_3Cushion_events()[^1];
        Assert.Same(physic.get_3Cushion_events()[0], touch.linkedEvent);
        Assert.Equal(ROTATIONTYPE.ROTATE_CW, touch.rotation);
        Assert.Equal(180 + touch.GetSourceDirAngle(), touch.changedAngle, 1e-4);
        // 50 ticks after the opening event make 1 s, so a tick is 0.02 s.
        Assert.Equal(1f, touch.GetRollTime());
        Assert.Equal(90, physic.get_3Cushion_events()[0].GetCollapseAngle());
    }
}

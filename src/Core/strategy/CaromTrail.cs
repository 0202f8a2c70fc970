using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>
/// The cue ball's way up to the second ball, as a beginner sees it at carom. The stroke is played to its end as the table would, with all that
/// the balls do to each other: what is promised comes.
/// </summary>
public sealed class CaromTrail : TrialTable
{
    readonly List<SimulBallData> way = [];
    readonly List<Vect> places = [];
    (PlannedShot Shot, double Speed, double Masse, double Cut, int CueBall) seen;

    public CaromTrail(PhysicGameType game) : base(game) => Physic.ReusesEvents = true;

    /// <summary>From the first ball or cushion on, a point for each step. Only the first <see cref="Count"/> belong to it.</summary>
    public IReadOnlyList<SimulBallData> Way => way;

    public int Count { get; private set; }

    /// <summary>What the shot will have been when all balls rest.</summary>
    public CaromReport Shot { get; private set; }

    /// <summary>Ask as often as you like: only what has changed is played anew.</summary>
    /// <param name="live">Its cue is held as for the stroke.</param>
    /// <param name="power">Of the stroke, from 0 to 1.</param>
    /// <param name="speed">Of a stroke of full strength.</param>
    public void Foresee(TableWorld live, double power, double speed)
    {
        PlannedShot shot = new(live.GetCurrentCueAngle(), power, live.GetCurrentCueSpinX(), live.GetCurrentCueSpinY());
        var asked = (shot, speed, live.GetCurrentCueMasseAngle(), live.GetCurrentCutShotValue(), live.GetCueBallIndex());
        bool isKnown = seen == asked;
        isKnown &= NotePlaces(live.GetBallsType());
        if (isKnown) return;
        seen = asked;
        LayOut(live.GetBallsType());
        SetCueBallIndex(live.GetCueBallIndex());
        CueMasseAngle(live.GetCurrentCueMasseAngle());
        SetCutShotValue(live.GetCurrentCutShotValue());
        MasseSpinWeight = live.MasseSpinWeight;
        Strike(shot, speed, isBreak: false);
        Follow();
    }

    void Follow()
    {
        List<Event3Cushion> events = Physic.get_3Cushion_events();
        (Count, Shot) = (0, CaromReport.Nothing);
        int known = events.Count, steps = 0;
        do
        {
            FixedUpdateCustom();
            if (Shot.SecondBall < 0 && (Physic.first_collision_ball_id() >= 0 || Physic.is_queball_first_wall_collision())) AddPoint();
            if (events.Count == known) continue;
            known = events.Count;
            Shot = CaromReport.Read(events, cueBallIndex);
        }
        while (!isShotFinish() && ++steps < MostSteps);
    }

    void AddPoint()
    {
        if (Count == way.Count) way.Add(new SimulBallData());
        way[Count++].r = GetCueBallPos() with { z = 0 };
    }

    bool NotePlaces(BallsType live)
    {
        bool isSame = places.Count == live.nr;
        while (places.Count < live.nr) places.Add(default);
        for (int i = 0; i < live.nr; i++)
        {
            isSame &= places[i] == live.ball[i].r;
            places[i] = live.ball[i].r;
        }

        return isSame;
    }
}

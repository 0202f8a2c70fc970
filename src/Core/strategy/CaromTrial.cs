using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>Tries out carom shots on a table that nobody sees.</summary>
public sealed class CaromTrial : TrialTable
{
    public CaromTrial(PhysicGameType game) : base(game) => Physic.ReusesEvents = true;

    /// <summary>Plays one shot from the layout, until its result is known.</summary>
    /// <inheritdoc cref="TrialTable.Strike"/>
    public Rule3CushionType Play(in PlannedShot shot, double speed, CaromJudge judge)
    {
        Strike(shot, speed, isBreak: false);
        List<Event3Cushion> events = Physic.get_3Cushion_events();
        int rival = 1 - cueBallIndex, known = events.Count, steps = 0;
        do
        {
            FixedUpdateCustom();
            if (events.Count == known) continue;
            known = events.Count;
            Rule3CushionType result = judge.ResultOf(CaromReport.Read(events, cueBallIndex), rival, isOver: false);
            if (result != Rule3CushionType.RuleNone) return result;
        }
        while (!isShotFinish() && ++steps < MostSteps);
        return judge.ResultOf(CaromReport.Read(events, cueBallIndex), rival, isOver: true);
    }
}

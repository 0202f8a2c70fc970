using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules.Carom;

/// <summary>Follows a carom shot while it runs, and recognises the pattern of the cue ball's way.</summary>
public sealed partial class CaromBilliardsPattern(TableWorld table)
{
    readonly PatternDef[] catalogue = PatternCatalogue.Build();
    _3CUSHION_PATTERN recognised;
    double rollTime;

    public CaromEventAnalData Facts { get; } = new(table);

    public bool IsRunning { get; private set; }

    /// <summary>Called when a shot is struck.</summary>
    /// <inheritdoc cref="CaromEventAnalData.Init"/>
    public void Start(double spinLimit)
    {
        Facts.Reset();
        foreach (PatternDef one in catalogue) one.Reset();
        recognised = _3CUSHION_PATTERN.NONE;
        Facts.Init(spinLimit);
        rollTime = 0;
        IsRunning = true;
    }

    /// <summary>Called in every step, after the balls have moved.</summary>
    public void Update(double elapsed)
    {
        if (!IsRunning) return;
        rollTime += elapsed;
        Facts.BeforeUpdate(rollTime);
        List<Event3Cushion> events = table.Physic.get_3Cushion_events();
        // Once the cue ball has met its second ball, each step handles only one event.
        for (int i = Facts.LastEventId + 1; i < events.Count && Facts.ProcessEvent(events[i]); i++) FollowPatterns(events);
        Facts.Update(elapsed);
    }

    /// <summary>Called when all balls rest.</summary>
    /// <inheritdoc cref="CaromEventAnalData.OnEnd"/>
    public void Stop(bool passesTurns, bool scored)
    {
        if (!IsRunning) return;
        Facts.OnEnd(passesTurns, scored);
        IsRunning = false;
    }

    /// <summary>Called when the turn passes: the next player's scored shots in a row are counted from 0.</summary>
    public void TurnPlayerChange() => Facts.StreakCount = 0;

    void FollowPatterns(List<Event3Cushion> events)
    {
        if (recognised != _3CUSHION_PATTERN.NONE) return;
        foreach (PatternDef one in catalogue)
        {
            if (one.Match(events)) recognised = GetFixedPattern(one.Pattern);
        }
    }
}

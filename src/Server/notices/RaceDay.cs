namespace Felthaven.Server.Notices;

/// <summary>Rooms that are races now, as every game asks when it shows the rooms.</summary>
sealed class RaceDay : Passing
{
    public rs_stage_event_data Races { get; set; } = new();
}

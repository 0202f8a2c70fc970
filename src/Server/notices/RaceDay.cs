namespace Felthaven.Server.Notices;

/// <summary>Rooms that are races now, as every game asks when it shows the rooms. Each evening there are two.</summary>
sealed class RaceDay : Passing
{
    const int Begins = 18, Ends = 22, Hour = 3600;
    const int PrintShop = 2104, EveningRace = 2201, BarberShop = 4102, NineRace = 4201;

    /// <summary>What a developer wants instead.</summary>
    public rs_stage_event_data? Ordered { get; set; }

    public rs_stage_event_data Races => Ordered ?? (Work.Now.Hour is < Begins or >= Ends ? new() : new()
    {
        stageIndex = [PrintShop, BarberShop],
        eventIndex = [EveningRace, NineRace],
        groupID = [1, 1],
        beginTime = [Begins * Hour, Begins * Hour],
        endTime = [Ends * Hour, Ends * Hour],
    });
}

namespace Felthaven.Server.Notices;

/// <summary>Rooms that are races now, as every game asks when it shows the rooms. Each evening there are two; 3-cushion and 4-ball take turns.</summary>
sealed class RaceDay : Passing
{
    const int Begins = 18, Ends = 22, Hour = 3600;
    const int FishMarket = 2103, FourBallRace = 2202, PrintShop = 2104, EveningRace = 2201, BarberShop = 4102, NineRace = 4201;

    /// <summary>What a developer wants instead.</summary>
    public rs_stage_event_data? Ordered { get; set; }

    public rs_stage_event_data Races => Ordered ?? (Work.Now.Hour is < Begins or >= Ends ? new() : Tonight);

    rs_stage_event_data Tonight
    {
        get
        {
            (int room, int race) = Work.Now.Day % 2 == 0 ? (FishMarket, FourBallRace) : (PrintShop, EveningRace);
            return new()
            {
                stageIndex = [room, BarberShop],
                eventIndex = [race, NineRace],
                groupID = [1, 1],
                beginTime = [Begins * Hour, Begins * Hour],
                endTime = [Ends * Hour, Ends * Hour],
            };
        }
    }
}

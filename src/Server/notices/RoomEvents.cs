namespace Felthaven.Server.Notices;

/// <summary>
/// Rooms in which a race or a cup takes the place of the usual game. Each evening there are two races: one at 9-ball, the other at
/// 3-cushion and 4-ball by turns. The cup is always on, in a room that is closed otherwise.
/// </summary>
sealed class RoomEvents : TransientEntity
{
    const int Begins = 18, Ends = 22, Hour = 3600, Day = 24 * Hour;
    const int FishMarket = 2103, FourBallRace = 2202, PrintShop = 2104, EveningRace = 2201, BarberShop = 4102, NineRace = 4201;
    const int TopFloor = 1112, TownCup = 1201;

    /// <summary>Races that a command has set in place of the day's.</summary>
    public rs_stage_event_data Override { get; set; } = new();

    public DateTime OverrideEnds { get; set; }

    public rs_stage_event_data All
    {
        get
        {
            rs_stage_event_data races = Context.Now >= OverrideEnds && Context.Now.Hour is < Begins or >= Ends ? new() : Today;
            return new()
            {
                stageIndex = [.. races.stageIndex, TopFloor],
                eventIndex = [.. races.eventIndex, TownCup],
                // Players get the gifts of a group only a few times a day; a cup brings none, and has no group.
                groupID = [.. races.groupID, 0],
                beginTime = [.. races.beginTime, 0],
                endTime = [.. races.endTime, Day],
            };
        }
    }

    /// <summary>
    /// The room whose place a race takes today; 0 for none. A race may still begin when the evening is over, for players who waited for it.
    /// </summary>
    public int PlaceOf(int race)
    {
        rs_stage_event_data today = Today;
        return today.eventIndex.IndexOf(race) is >= 0 and var at ? today.stageIndex[at] : 0;
    }

    /// <summary>Tells all clients when the evening's races begin and end. Without the end, they wouldn't announce the next ones.</summary>
    public static void Await(RequestContext context)
    {
        DateTime next = context.Now.Date.AddHours(context.Now.Hour is >= Begins and < Ends ? Ends : Begins);
        if (next <= context.Now) next = next.AddDays(1);
        context.At(next, Send, "races");
    }

    static void Send(RequestContext context)
    {
        context.SendToAll(context.Get<RoomEvents>().All);
        // The pages about races are only shown while there are any.
        context.ForOnlinePlayers(Events.Send);
        Await(context);
    }

    rs_stage_event_data Today => Context.Now < OverrideEnds ? Override : Tonight;

    rs_stage_event_data Tonight
    {
        get
        {
            (int room, int race) = Context.Now.Day % 2 == 0 ? (FishMarket, FourBallRace) : (PrintShop, EveningRace);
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

namespace Felthaven.Server.Races;

/// <summary>Gold for the places of a race, besides the prize. A player gets it only a few times a day.</summary>
[StorageName("RaceGifts")]
public sealed class RaceGifts : PlayerPart
{
    /// <summary>The rules on the backs of the races' cards name this number.</summary>
    const int MostADay = 5;

    public DateTime Day { get; set; }

    public int Had { get; set; }

    /// <summary>Returns the gold that the player gets: all of it, or 0 once today's gifts are used up.</summary>
    public int Take(int gold)
    {
        BeginDay();
        if (gold == 0 || Had >= MostADay) return 0;
        Had++;
        return gold;
    }

    public rs_stage_event_group_data Told()
    {
        BeginDay();
        return new()
        {
            id = [1],
            eventType = [1],
            maxCount = [MostADay],
            count = [Had],
            beginDate = [Timestamp.Of(Day)],
            endDate = [Timestamp.Of(Day.AddDays(1))],
        };
    }

    void BeginDay()
    {
        if (Day != Context.Today) Had = 0;
        Day = Context.Today;
    }
}

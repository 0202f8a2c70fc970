using Felthaven.Core.Data.Amounts;

namespace Felthaven.Server.Races;

/// <summary>What the places of a race bring beside its prize, which a player has only a few times a day.</summary>
[KeptAs("RaceGifts")]
public sealed class RaceGifts : PlayerPart
{
    const int ADay = 5;

    public DateTime Day { get; set; }

    public int Had { get; set; }

    /// <summary>What is left of a gift for today.</summary>
    public int Take(int gold)
    {
        BeginDay();
        if (gold == 0 || Had >= ADay) return 0;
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
            maxCount = [ADay],
            count = [Had],
            beginDate = [ServerTime.SecondsOf(Day)],
            endDate = [ServerTime.SecondsOf(Day.AddDays(1))],
        };
    }

    void BeginDay()
    {
        if (Day != Work.Now.Date) Had = 0;
        Day = Work.Now.Date;
    }
}

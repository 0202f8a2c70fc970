using System.Globalization;

namespace Felthaven.Game.Shop;

/// <summary>The player's boxes, the free ones to come, and what was in the last one opened.</summary>
public sealed partial class ChestModel : MenuModel<ChestModel>
{
    public const int timeTableFreeChestIndex = 1002;
    public const int boxTableWinChestIndex = 8003;
    public const int shopFreeChestIndex = 250001;
    public const string FullTimeKey = "TIME_FULL";

    /// <summary>Free boxes to come, at most one for each index.</summary>
    public List<TimeChestEvent> timeEvents { get; } = [];

    /// <summary>In the order in which they came.</summary>
    public List<ChestUnit> chestUnits { get; } = [];

    /// <summary>Box that opens after the video; 0 for none.</summary>
    public long adBoxSerial { get; set; }

    /// <summary>Offer to buy after the video; 0 if a box opens instead.</summary>
    public long saleItemSerial { get; set; }

    /// <summary>Row of the offer that is bought after the video.</summary>
    public int shopTableIndex { get; set; }

    public void AddTimeEvent(rs_time_event message)
    {
        TimeChestEvent time = new(message.timeEventIndex, ServerTime.ReadyIn(message.remainTime));
        int known = timeEvents.FindIndex(found => found.timeEventIndex == time.timeEventIndex);
        if (known < 0) timeEvents.Add(time);
        else timeEvents[known] = time;
    }

    /// <summary>Time until the next free box, below zero once it is ready; null before the server has sent a time.</summary>
    public TimeSpan? TimeLeft(int timeEventIndex)
    {
        // No lambda here: the lobby asks in every frame, and each call would leave garbage.
        foreach (TimeChestEvent time in timeEvents)
        {
            if (time.timeEventIndex == timeEventIndex) return ServerTime.Parse2TimeSpan(time.remainUpdateTime);
        }

        return null;
    }

    /// <summary>The time as text, or <see cref="FullTimeKey"/> once the box is ready; null before the server has sent a time.</summary>
    public string? GetTimeEventRemainTime(int timeEventIndex)
    {
        if (TimeLeft(timeEventIndex) is not { } left) return null;
        return left < TimeSpan.Zero ? FullTimeKey : CountdownOf(left);
    }

    /// <summary>For example 59m 30s or 26h 3m 4s.</summary>
    public static string CountdownOf(TimeSpan left)
    {
        string hours = left.TotalHours < 1 ? "" : string.Create(CultureInfo.InvariantCulture, $"{(long)left.TotalHours}h ");
        return string.Create(CultureInfo.InvariantCulture, $"{hours}{left.Minutes}m {left.Seconds}s");
    }

    /// <summary>Replaces the whole list of boxes.</summary>
    public void ReceivedBoxLoadProtocol(rs_box_load message)
    {
        chestUnits.Clear();
        for (int i = 0; i < message.boxSerial.Count; i++)
        {
            Put(new()
            {
                boxSerial = message.boxSerial[i],
                boxIndex = message.boxIndex[i],
                boxAmount = message.boxAmount[i],
                createDate = message.createDate[i],
            });
        }
    }

    /// <summary>Free boxes and boxes for wins are opened as soon as they arrive.</summary>
    public void ReceivedBoxCreateProtocol(rs_box_create message)
    {
        ChestUnit unit = new()
        {
            boxSerial = message.boxSerial,
            boxIndex = message.boxIndex,
            boxAmount = message.boxAmount,
            createDate = message.createDate,
        };
        Put(unit);
        if (isFreeChest(unit) || isWinChest(unit)) NetworkSession.Instant.On_rq_open_box(unit.boxSerial);
    }

    /// <summary>A box that is used up stays in the list until the server has sent a new list.</summary>
    public void ReceivedBoxUpdateProtocol(rs_box_update message)
    {
        if (FindChestUnit(message.boxSerial) is not { } unit) return;
        unit.boxAmount = message.boxAmount;
        if (unit.boxAmount == 0) NetworkSession.Instant.On_rq_box_load();
    }

    public ChestUnit? FindChestUnit(long serial) => chestUnits.Find(unit => unit.boxSerial == serial);

    /// <summary>Null if the player has no such box left to open.</summary>
    public ChestUnit? GetChestUnit(int boxIndex) => chestUnits.Find(unit => unit.boxIndex == boxIndex && unit.boxAmount > 0);

    public static bool isFreeChest(ChestUnit unit) => TableUtil.Find<BS_TIME_EVENT>(timeTableFreeChestIndex)?.Param1 == unit.boxIndex;

    public static bool isWinChest(ChestUnit unit) => unit.boxIndex == boxTableWinChestIndex;

    public bool isExistFreeChest() => chestUnits.Exists(isFreeChest);

    public bool isExistWinChest() => chestUnits.Exists(isWinChest);

    void Put(ChestUnit unit)
    {
        int known = chestUnits.FindIndex(found => found.boxSerial == unit.boxSerial);
        if (known < 0) chestUnits.Add(unit);
        else chestUnits[known] = unit;
    }
}

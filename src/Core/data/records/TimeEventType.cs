/*
 * Decides, through BS_TIME_EVENT.EvenType, what Param1 refers to; 0 is unnamed.
 */
namespace Felthaven.Core.Data.Records;

public enum TimeEventType
{
    Event_Free = 1,
    Event_Shop = 2,
    Event_Daily = 3,
    Event_Chest = 4,
}

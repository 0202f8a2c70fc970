namespace Felthaven.Server.Gifts;

/// <summary>What brings something on each day, as the game numbers it.</summary>
public enum AttendanceKind
{
    OddMonth = 1,
    EvenMonth = 2,
    NewPlayer = 3,
    ReturningPlayer = 4,
    DailyDiamonds = 5,
    DailyGold = 6,
}

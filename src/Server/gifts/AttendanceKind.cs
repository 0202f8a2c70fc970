namespace Felthaven.Server.Gifts;

/// <summary>Kinds of daily rewards, as the client numbers them.</summary>
public enum AttendanceKind
{
    OddMonth = 1,
    EvenMonth = 2,
    NewPlayer = 3,
    ReturningPlayer = 4,
    DailyDiamonds = 5,
    DailyGold = 6,
}

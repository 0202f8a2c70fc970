namespace Felthaven.Game.Shop;

/// <summary>A bought pack that brings something each day.</summary>
/// <param name="ReadyToReceive">-1 while none is bought, 0 while today's part waits, 1 once it was taken.</param>
public readonly record struct DailyPack(int ReadyToReceive, int DaysRemaining)
{
    public static DailyPack None => new(-1, 0);

    /// <param name="message">Lists packs and login stamps together.</param>
    /// <param name="index">The pack's place in the message's lists; -1 for none.</param>
    public static DailyPack From(rs_check_attendance message, int index) => index < 0
        ? None
        : new(message.received[index], (int)RemainingTime.ParseDays(message.endDate[index] - ServerTime.CurrentTime));
}

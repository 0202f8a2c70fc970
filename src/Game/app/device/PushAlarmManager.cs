namespace Felthaven.Game.App.Device;

/// <summary>
/// Reminders to play, which a phone shows while the game is closed: when the free chest is ready, and after a day. A desktop shows none.
/// </summary>
public sealed class PushAlarmManager : ScriptSingleton<PushAlarmManager>
{
    /// <summary>Seconds between the free chest and its reminder.</summary>
    const int Grace = 10 * 60;

    const int Day = 24 * 60 * 60;

    /// <summary>Number of the last reminder.</summary>
    int alarmNo;

    /// <summary>Called when the game is paused or closed.</summary>
    public void SaveLocalAlarms()
    {
        if (!NetData.Instant.Option.PushNotificationOn) return;
        if (ChestModel.Instant.TimeLeft(ChestModel.timeTableFreeChestIndex) is { Ticks: > 0 } left) Remind((int)left.TotalSeconds + Grace);
        Remind(Day);
    }

    /// <summary>Called when the game starts or goes on after a pause.</summary>
    public static void ClearLocalAlarms() => Stage.Host.Call("CancelAllLocalAlarms");

    void Remind(int seconds) =>
        Stage.Host.Call("SetLocalAlarm", ++alarmNo, seconds, Texts.Get(Say.YourTableIsFreeTime), "", "default", true);
}

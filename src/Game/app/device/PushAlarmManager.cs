namespace Felthaven.Game.App.Device;

/// <summary>Reminders of free gold, which the machine shows while the game is closed. A desktop shows none.</summary>
public sealed class PushAlarmManager : ScriptSingleton<PushAlarmManager>
{
    /// <summary>Nobody wants to be called in the very second.</summary>
    const int Grace = 10 * 60;

    const int Day = 24 * 60 * 60;

    /// <summary>Number of the last one.</summary>
    int alarmNo;

    /// <summary>The player leaves.</summary>
    public void SaveLocalAlarms()
    {
        if (!NetData.Instant.Option.PushNotificationOn) return;
        if (ChestModel.Instant.TimeLeft(ChestModel.timeTableFreeChestIndex) is { Ticks: > 0 } left) Remind((int)left.TotalSeconds + Grace);
        Remind(Day);
    }

    /// <summary>He is back.</summary>
    public static void ClearLocalAlarms() => Stage.Host.Call("CancelAllLocalAlarms");

    void Remind(int seconds) => Stage.Host.Call("SetLocalAlarm", ++alarmNo, seconds, Texts.Get(Say.YourTableIsFreeTime), "", "default", true);
}

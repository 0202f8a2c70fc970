namespace Felthaven.Core.Data.Records;

/// <summary>A login reward.</summary>
public abstract partial class BS_ATTENDANCE : BS_BASE_DATA
{
    public string Memo { get; init; } = "";
    [AnyNonZero] public bool Use_VIP { get; init; }

    /// <summary>
    /// In a month's table 1 is a day's reward, 2 an extra after so many days with a login. In the event table 1 is for new players, 2 for
    /// returning ones.
    /// </summary>
    public ushort Attendance_Type { get; init; }

    public ushort Attendance_Day { get; init; }

    /// <summary>1 for money, 2 for a cue.</summary>
    public ushort Attendance_Reward_Type { get; init; }

    [Thing(nameof(Attendance_Reward_Type), ThingKinds.Reward)] public uint Attendance_Reward_index { get; init; }

    /// <summary>Amount of money, or grade of the cue.</summary>
    public uint Attendance_Reward_Param1 { get; init; }

    public uint Attendance_Reward_Param2 { get; init; }
    [Picture] public string Icon_Folder { get; init; } = "";
    [Picture] public string Icon_File { get; init; } = "";
}

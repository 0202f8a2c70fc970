namespace Felthaven.Core.Data.Records;

/// <summary>Login rewards of new and of returning players.</summary>
[Table("AttendanceEvent")]
public partial class BS_ATTENDANCE_EVENT : BS_ATTENDANCE;

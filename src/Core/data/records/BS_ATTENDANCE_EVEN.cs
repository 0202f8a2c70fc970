namespace Felthaven.Core.Data.Records;

/// <summary>Login rewards of February, April and so on.</summary>
[Table("AttendanceEven")]
public partial class BS_ATTENDANCE_EVEN : BS_ATTENDANCE;

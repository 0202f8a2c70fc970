namespace Felthaven.Core.Data.Records;

/// <summary>Login rewards of January, March and so on.</summary>
[Table("AttendanceOdd")]
public partial class BS_ATTENDANCE_ODD : BS_ATTENDANCE;

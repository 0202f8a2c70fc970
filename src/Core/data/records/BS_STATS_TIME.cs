namespace Felthaven.Core.Data.Records;

/// <summary>Parts that add time.</summary>
[Table("StatTime")]
public partial class BS_STATS_TIME : BS_BASE_STATS;

namespace Felthaven.Core.Data.Records;

/// <summary>Parts that add power.</summary>
[Table("StatPower")]
public partial class BS_STATS_POWER : BS_BASE_STATS;

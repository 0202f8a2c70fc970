namespace Felthaven.Core.Data.Records;

/// <summary>Parts that add spin.</summary>
[Table("StatSpin")]
public partial class BS_STATS_SPIN : BS_BASE_STATS;

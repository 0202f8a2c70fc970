namespace Felthaven.Core.Data.Records;

/// <summary>The cue part that adds spin, at one level.</summary>
[Table("StatSpin")]
public partial class BS_STATS_SPIN : BS_BASE_STATS;

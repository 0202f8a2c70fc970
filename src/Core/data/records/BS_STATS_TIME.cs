namespace Felthaven.Core.Data.Records;

/// <summary>The cue part that adds time, at one level.</summary>
[Table("StatTime")]
public partial class BS_STATS_TIME : BS_BASE_STATS;

namespace Felthaven.Core.Data.Records;

/// <summary>The cue part that adds power, at one level.</summary>
[Table("StatPower")]
public partial class BS_STATS_POWER : BS_BASE_STATS;

namespace Felthaven.Core.Data.Records;

/// <summary>The cue part that adds aim, at one level.</summary>
[Table("StatAim")]
public partial class BS_STATS_AIM : BS_BASE_STATS;

namespace Felthaven.Core.Data.Records;

/// <summary>Parts that add aim.</summary>
[Table("StatAim")]
public partial class BS_STATS_AIM : BS_BASE_STATS;

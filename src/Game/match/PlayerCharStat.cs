namespace Felthaven.Game.Match;

/// <summary>What the equipped characters add to a player's cue.</summary>
public sealed class PlayerCharStat
{
    public int stat_power { get; set; }
    public int stat_spin { get; set; }
    public int stat_aim { get; set; }
    public int stat_time { get; set; }
}

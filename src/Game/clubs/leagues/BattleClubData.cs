namespace Felthaven.Game.Clubs.Leagues;

/// <summary>A club in the battle of a league.</summary>
public class BattleClubData
{
    public int GuildSerial { get; set; }
    public int CurrentBattleScore { get; set; }
}

namespace Felthaven.Server.Profile;

/// <summary>
/// How often a player has won and lost against others, by their serials. Kept apart from <see cref="PlayerStats"/>, which each row of a
/// ranking needs.
/// </summary>
[StorageName("Encounters")]
public sealed class Encounters : PlayerPart
{
    public Dictionary<long, int> Won { get; set; } = [];

    public Dictionary<long, int> Lost { get; set; } = [];

    /// <summary>Returns what the player has, together with what a former release has kept in <see cref="PlayerStats"/>.</summary>
    public static Encounters Of(Player player)
    {
        (Encounters own, PlayerStats stats) = (player.Get<Encounters>(), player.Get<PlayerStats>());
        if (stats.FormerWon.Count + stats.FormerLost.Count > 0)
            (own.Won, own.Lost, stats.FormerWon, stats.FormerLost) = (stats.FormerWon, stats.FormerLost, [], []);
        return own;
    }

    public int WonAgainst(long opponent) => Won.GetValueOrDefault(opponent);

    public int LostAgainst(long opponent) => Lost.GetValueOrDefault(opponent);

    public void Count(long opponent, bool hasWon)
    {
        Dictionary<long, int> all = hasWon ? Won : Lost;
        all[opponent] = all.GetValueOrDefault(opponent) + 1;
    }
}

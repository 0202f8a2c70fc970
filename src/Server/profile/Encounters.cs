using Felthaven.Server.World;

namespace Felthaven.Server.Profile;

/// <summary>
/// How many matches a player has won and lost against others. Several objects share the opponents: if one held thousands of them, each match would end
/// with reading and writing them all.
/// </summary>
[KeptAs("Encounters")]
public sealed class Encounters : Kept
{
    /// <summary>Objects that a player may have: the first for all made-up opponents, the others for persons.</summary>
    const int Shares = 64;

    /// <summary>Matches won, by the opponent's serial.</summary>
    public Dictionary<long, int> Won { get; set; } = [];

    public Dictionary<long, int> Lost { get; set; } = [];

    /// <summary>How many matches the player has won and lost against this opponent.</summary>
    public static (int Won, int Lost) Of(Player player, long opponent)
    {
        TakeOver(player.Get<PlayerStats>());
        Encounters share = Get(player, ShareOf(opponent));
        return (share.Won.GetValueOrDefault(opponent), share.Lost.GetValueOrDefault(opponent));
    }

    public static void Count(Player player, long opponent, bool hasWon, int matches = 1)
    {
        PlayerStats stats = player.Get<PlayerStats>();
        TakeOver(stats);
        int share = ShareOf(opponent);
        stats.EncounterShares |= 1UL << share;
        Dictionary<long, int> all = hasWon ? Get(player, share).Won : Get(player, share).Lost;
        all[opponent] = all.GetValueOrDefault(opponent) + matches;
    }

    /// <summary>Called when a player deletes the account.</summary>
    public static void Forget(Player player)
    {
        for (int share = 0; share < Shares; share++)
            if ((player.Get<PlayerStats>().EncounterShares >> share & 1) != 0) player.Work.Remove(Get(player, share));
    }

    // Negative, since new serials have to be above the largest number in the file, and would soon be too large for a client.
    static Encounters Get(Player player, int share) => player.Work.Get<Encounters>(-((player.Serial * Shares) + share));

    static int ShareOf(long opponent) => Bot.Find(opponent) != null ? 0 : 1 + (int)(opponent % (Shares - 1));

    /// <summary>Takes over what a former release has kept in one object.</summary>
    static void TakeOver(PlayerStats stats)
    {
        if (stats.FormerWon.Count + stats.FormerLost.Count == 0) return;
        (Dictionary<long, int> won, Dictionary<long, int> lost) = (stats.FormerWon, stats.FormerLost);
        (stats.FormerWon, stats.FormerLost) = ([], []);
        foreach ((long opponent, int matches) in won) Count(stats.Owner, opponent, hasWon: true, matches);
        foreach ((long opponent, int matches) in lost) Count(stats.Owner, opponent, hasWon: false, matches);
    }
}

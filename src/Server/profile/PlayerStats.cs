using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Rankings;

namespace Felthaven.Server.Profile;

/// <summary>What a player has won and done so far.</summary>
[StorageName("Record")]
public sealed class PlayerStats : PlayerPart
{
    /// <summary>Matches by kind: 8-ball, its cup, 3-cushion, its race, 9-ball, its race.</summary>
    public int[] Played { get; set; } = new int[6];

    public int[] Won { get; set; } = new int[6];

    public long Prizes { get; set; }

    /// <summary>Matches won in a row up to now.</summary>
    public int Series { get; set; }

    public int Potted8Ball { get; set; }

    public int Potted9Ball { get; set; }

    public int CaromPoints { get; set; }

    /// <summary>Matches won against each opponent, in a file from a former release, until they are in <see cref="Encounters"/>.</summary>
    [StorageName("WonAgainst")]
    public Dictionary<long, int> FormerWon { get; set; } = [];

    [StorageName("LostAgainst")]
    public Dictionary<long, int> FormerLost { get; set; } = [];

    [Command("sets how many matches a player has won and lost; KIND 0 is 8-ball, 1 its cup, 2 3-cushion, 4 9-ball")]
    public static void Games(RequestContext _, Player player, int kind, int won, int lost)
    {
        PlayerStats stats = player.Get<PlayerStats>();
        if (kind < 0 || kind >= stats.Played.Length) throw new FormatException($"There is no kind {kind}.");
        (stats.Won[kind], stats.Played[kind]) = (won, won + lost);
        stats.Prizes = stats.Won.Sum() * 400L;
    }

    /// <summary>Adds a match that is over.</summary>
    /// <param name="opponents">All whom the player has beaten, or the one who has won.</param>
    public void Count(BS_GAMETABLE room, IEnumerable<long> opponents, bool hasWon, int points, long prize)
    {
        int kind = (room.Game ?? GameMode.Mode8Ball) switch
        {
            GameMode.Mode8Ball or GameMode.Mode8BallEvent => 0,
            GameMode.Mode3Cushion or GameMode.Mode4Ball => 2,
            GameMode.Mode9Ball => 4,
        };
        if (room.Match is MatchType.Tournament or MatchType.Race) kind++;
        Played[kind]++;
        Prizes += prize;
        if (prize > 0) RankingWeek.Now(Context).Winners.Win(Owner, prize);
        Series = hasWon ? Series + 1 : 0;
        if (hasWon) Won[kind]++;
        foreach (long opponent in opponents) Encounters.Of(Owner).Count(opponent, hasWon);
        switch (kind)
        {
            case 0 or 1: Potted8Ball += points; break;
            case 2 or 3: CaromPoints += points; break;
            default: Potted9Ball += points; break;
        }
    }
}

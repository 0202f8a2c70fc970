namespace Felthaven.Server.Profile;

/// <summary>What a player has won and done so far.</summary>
public sealed class Record : PlayerPart
{
    /// <summary>Games by kind: 8-ball, its tournament, 3-cushion, its race, 9-ball, its race.</summary>
    public int[] Played { get; set; } = new int[6];

    public int[] Won { get; set; } = new int[6];

    public long Prizes { get; set; }

    /// <summary>Games won one after the other.</summary>
    public int Series { get; set; }

    public int Potted8Ball { get; set; }

    public int Potted9Ball { get; set; }

    public int CaromPoints { get; set; }

    /// <summary>Games against others by their serial.</summary>
    public Dictionary<long, int> WonAgainst { get; set; } = [];

    public Dictionary<long, int> LostAgainst { get; set; } = [];
}

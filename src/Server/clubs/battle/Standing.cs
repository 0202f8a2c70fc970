namespace Felthaven.Server.Clubs.Battle;

/// <summary>A club's place in a room.</summary>
/// <param name="Club">Its serial.</param>
/// <param name="Points">Won there this season.</param>
/// <param name="Rank">From 1.</param>
/// <param name="Clubs">How many clubs have points there.</param>
public readonly record struct Standing(int Club, int Points, int Rank, int Clubs)
{
    /// <summary>The rank as a share of all clubs, in tenths of a percent.</summary>
    public int Rate => Clubs == 0 ? 0 : Rank * 1000 / Clubs;
}

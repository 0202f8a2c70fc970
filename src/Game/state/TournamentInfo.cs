namespace Felthaven.Game.State;

/// <summary>One match of a tournament.</summary>
public sealed class TournamentInfo
{
    public const int Decided = 3;

    /// <summary>0 until the server sends a status.</summary>
    public int matchStatus { get; set; }

    public long winnerSerial { get; set; }

    public GroupPlayerInfo? Player1 { get; set; }
    public GroupPlayerInfo? Player2 { get; set; }

    public bool Has(long player) => player != 0 && (Player1?.userSerial == player || Player2?.userSerial == player);
}

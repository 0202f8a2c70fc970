namespace Felthaven.Server.Friends;

/// <param name="From">Who would like to play.</param>
/// <param name="To">Whom he has asked.</param>
/// <param name="Room">Where.</param>
/// <param name="Ticket">Another one each time.</param>
/// <param name="IsAccepted">The friend waits for him at the table.</param>
public sealed record Challenge(long From, long To, int Room, long Ticket, bool IsAccepted = false)
{
    public bool Concerns(long player) => From == player || To == player;

    /// <summary>It is this player's turn to say yes or no.</summary>
    public bool Awaits(long player) => player == (IsAccepted ? From : To);

    public long OtherThan(long player) => From == player ? To : From;
}

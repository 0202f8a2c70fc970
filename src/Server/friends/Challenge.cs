namespace Felthaven.Server.Friends;

/// <param name="From">Serial of the player who has asked.</param>
/// <param name="To">Serial of the friend who was asked.</param>
/// <param name="Room">Where the two are to play.</param>
/// <param name="Ticket">Different for each challenge, so that an old one isn't taken for a new one.</param>
/// <param name="IsAccepted">Whether the friend has agreed, and waits for the challenger to confirm.</param>
public sealed record Challenge(long From, long To, int Room, long Ticket, bool IsAccepted = false)
{
    /// <summary>Whether it is this player's turn to say yes or no.</summary>
    public bool Awaits(long player) => player == (IsAccepted ? From : To);

    public long OtherThan(long player) => From == player ? To : From;
}

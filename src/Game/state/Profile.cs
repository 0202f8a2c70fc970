namespace Felthaven.Game.State;

/// <summary>The player's own account as the server last told it. One for the whole run; others hold on to its records.</summary>
public sealed class Profile
{
    public ProfileAccount account { get; } = new();

    public ProfileMoney money { get; } = new();
}

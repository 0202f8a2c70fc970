namespace Felthaven.Server.Gifts;

/// <summary>A command can turn off the login rewards, so that their pop-up doesn't cover what a developer wants to see.</summary>
sealed class LoginGifts : TransientEntity
{
    public bool AreOff { get; set; }
}

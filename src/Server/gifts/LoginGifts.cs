namespace Felthaven.Server.Gifts;

/// <summary>An order can turn off the login rewards, so that their pop-up doesn't cover what a developer wants to see.</summary>
sealed class LoginGifts : Passing
{
    public bool AreOff { get; set; }
}

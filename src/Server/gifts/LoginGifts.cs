namespace Felthaven.Server.Gifts;

/// <summary>By order nobody is greeted with login rewards, so that nothing lies over what is to be seen.</summary>
sealed class LoginGifts : Passing
{
    public bool AreOff { get; set; }
}

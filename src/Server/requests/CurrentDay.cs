namespace Felthaven.Server.Requests;

/// <summary>
/// The last day that has begun. It goes on when the machine's clock is set back over midnight, as at the end of summer time or on a journey
/// to the west. Otherwise players would get again what comes once a day.
/// </summary>
[StorageName("CurrentDay")]
sealed class CurrentDay : Entity
{
    /// <summary>By the machine's clock, without the time that commands have let pass: that is forgotten when the server ends.</summary>
    public DateTime Begun { get; set; }

    internal DateTime Today
    {
        get
        {
            DateTime clock = Context.Now - Context.Server.ClockOffset;
            // A day that begins in more than a day has begun while the clock was far ahead.
            if (Begun < clock.Date || Begun > clock.AddDays(1)) Begun = clock.Date;
            return Context.Now.Date + (Begun - clock.Date);
        }
    }
}

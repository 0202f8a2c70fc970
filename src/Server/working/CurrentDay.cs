namespace Felthaven.Server.Working;

/// <summary>
/// The last day that has begun. It goes on when the machine's clock is set back over midnight, as at the end of summer time or on a journey to the
/// west. Otherwise players would get again what comes once a day.
/// </summary>
[KeptAs("CurrentDay")]
sealed class CurrentDay : Kept
{
    /// <summary>By the machine's clock, without the time that orders have let pass: that is forgotten when the server ends.</summary>
    public DateTime Begun { get; set; }

    internal DateTime Today
    {
        get
        {
            DateTime clock = Work.Now - Work.Server.Ahead;
            // A day that begins in more than a day has begun while the clock was far ahead.
            if (Begun < clock.Date || Begun > clock.AddDays(1)) Begun = clock.Date;
            return Work.Now.Date + (Begun - clock.Date);
        }
    }
}

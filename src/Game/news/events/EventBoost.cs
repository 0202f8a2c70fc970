namespace Felthaven.Game.News.Events;

/// <summary>For some days everybody gets more of something.</summary>
/// <param name="Kind">1 gold, 2 PvP coins, 3 cards for cues.</param>
/// <param name="Title">How much more.</param>
/// <param name="Begins">By the clock on the wall.</param>
/// <param name="Ends">The same.</param>
public sealed record EventBoost(long Kind, string Title, DateTime Begins, DateTime Ends)
{
    public string Name => Kind is >= 1 and <= 3 ? Texts.Get($"2202004{Kind}") : "";

    public string Sprite => Kind switch
    {
        1 => UIDefine.MoneySprite,
        2 => UIDefine.PVPCoinSprite,
        3 => "upgradecard_1",
        _ => "",
    };

    /// <summary>When it began, and how long it still lasts.</summary>
    public string Time => $"{Start}   ~   {Rest}";

    string Start => (Begins.Date == Clock.Wall.Date, Begins.Minute) switch
    {
        (true, 0) => Texts.Format("22000330", Begins.Hour),
        (true, _) => Texts.Format("22000329", Begins.Hour, Begins.Minute),
        (_, 0) => Texts.Format("22000328", Begins.Month, Begins.Day, Begins.Hour),
        _ => Texts.Format("22000327", Begins.Month, Begins.Day, Begins.Hour, Begins.Minute),
    };

    string Rest => ServerTime.Parse2TimeSpan(Ends) switch
    {
        { TotalDays: >= 1 } left => Texts.Format("22000323", left.Days, left.Hours),
        { TotalHours: >= 1 } left => Texts.Format("22000324", left.Hours, left.Minutes),
        { TotalMinutes: >= 1 } left => Texts.Format("22000325", left.Minutes),
        _ => Texts.Get("22000326"),
    };
}

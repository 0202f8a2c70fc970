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

    string Start => Begins.Date == Clock.Wall.Date
        ? Say.StartsTodayAtHour(Begins.ToString("t", UIDefine.CultureInfo))
        : Say.StartsOnAt(Begins.ToString("d", UIDefine.CultureInfo), Begins.ToString("t", UIDefine.CultureInfo));

    string Rest => Say.Left(RemainingTime.ParseRemainingTime(ServerTime.Parse2TimeSpan(Ends)));
}

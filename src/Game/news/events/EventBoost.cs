namespace Felthaven.Game.News.Events;

/// <summary>An event in which everybody gets more of something for some days.</summary>
/// <param name="Kind">1 gold, 2 PvP coins, 3 cards for cues.</param>
/// <param name="Title">How much more there is.</param>
/// <param name="Begins">In local time.</param>
/// <param name="Ends">In local time.</param>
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

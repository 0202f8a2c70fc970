namespace Felthaven.Game.Places.Menus;

/// <summary>The players of a ranking, as far as they have come.</summary>
sealed class PlainRankingModel : MenuModel<PlainRankingModel>
{
    const sbyte Page = 50;

    public List<Ranked> Players { get; } = [];

    /// <summary>Where the page begins that is on its way.</summary>
    public int? Awaited { get; private set; }

    /// <summary>Whom the whole ranking lists.</summary>
    public int Total { get; private set; } = int.MaxValue;

    public void AskForMore(IRequestSender asker)
    {
        if (Players.Count >= Total) return;
        Awaited = Players.Count;
        asker.On_rq_rb_ranklist(rankType: 0, start: Players.Count, count: Page);
    }

    public void Add(rs_rb_ranklist page)
    {
        // Asked twice, the server answers twice.
        if (page.start != Awaited) return;
        Awaited = null;
        Total = page.totalRanker;
        // Written once, and not each time that a row comes by.
        for (int i = 0; i < page.nickname.Count; i++)
        {
            string place = $"{page.start + i + 1}", score = AmountText.ConvertNumberText(page.battleScore[i], isConvert: false);
            Players.Add(new Ranked(place, DrawnFaces.Of(i), page.nickname[i], score));
        }
    }

    /// <summary>A player as his row shows him.</summary>
    internal sealed record Ranked(string Place, string Face, string Name, string Score);
}

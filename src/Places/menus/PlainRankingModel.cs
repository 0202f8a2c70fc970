namespace Felthaven.Game.Places.Menus;

/// <summary>The players of a ranking, as far as the server has sent them.</summary>
sealed class PlainRankingModel : MenuModel<PlainRankingModel>
{
    const sbyte Page = 50;

    public List<Ranked> Players { get; } = [];

    /// <summary>Where the requested page begins; null if none is on its way.</summary>
    public int? Awaited { get; private set; }

    /// <summary>Number of players in the whole ranking.</summary>
    public int Total { get; private set; } = int.MaxValue;

    public void AskForMore(IRequestSender asker)
    {
        if (Players.Count >= Total) return;
        Awaited = Players.Count;
        asker.On_rq_rb_ranklist(rankType: 0, start: Players.Count, count: Page);
    }

    public void Add(rs_rb_ranklist page)
    {
        // After a repeated request the same page comes twice.
        if (page.start != Awaited) return;
        Awaited = null;
        Total = page.totalRanker;
        // The texts are made only once, and not each time that a row scrolls into view.
        for (int i = 0; i < page.nickname.Count; i++)
        {
            string place = $"{page.start + i + 1}", score = AmountText.ConvertNumberText(page.battleScore[i], isConvert: false);
            Players.Add(new Ranked(place, DrawnFaces.Of(i), page.nickname[i], score));
        }
    }

    /// <summary>A player with finished texts for the row.</summary>
    internal sealed record Ranked(string Place, string Face, string Name, string Score);
}

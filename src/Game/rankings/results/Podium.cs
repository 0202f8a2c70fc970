namespace Felthaven.Game.Rankings.Results;

/// <summary>The best three players of last week, and below them the player's own row.</summary>
sealed class Podium : Component
{
    public const int Wide = 696;

    const int Places = 3;
    const float Step = 76f, OwnAt = -3.4f * Step, NoteAt = -Step;

    readonly RankCard[] best =
        [.. Enumerable.Range(0, Places).Select(static i => new RankCard(Wide, isOnChalk: true) { At = new(0f, -i * Step) })];
    readonly RankCard own = new(Wide, isOnChalk: true) { Name = "Own row", At = new(0f, OwnAt) };
    readonly Label nobody = new("", TextStyles.Item.Quiet()) { At = new(0f, NoteAt), LineWidth = Wide - 80 };
    readonly Label notRanked = new("", TextStyles.Name.Quiet()) { Key = Say.YouHaveNoPlace, At = new(0f, OwnAt), LineWidth = Wide - 80 };

    public Podium()
    {
        Children = [.. best, own, nobody, notRanked];
        Clear();
    }

    /// <summary>Hides everything until a result is known.</summary>
    public void Clear()
    {
        foreach (RankCard card in best) card.On = false;
        own.On = nobody.On = notRanked.On = false;
    }

    /// <param name="ranked">By rank.</param>
    /// <param name="mine">The player's own row; null without a rank.</param>
    /// <param name="nobodyKey">Key of the text for an empty ranking.</param>
    public void Show(IReadOnlyList<Ranking> ranked, Ranking? mine, string nobodyKey)
    {
        for (int i = 0; i < Places; i++)
        {
            bool wasOn = best[i].On;
            best[i].On = i < ranked.Count;
            if (!best[i].On) continue;
            // When the week ends, other players take these places, and a press would open the wrong profile.
            if (wasOn && best[i].Button.ID != ranked[i].userSerial) Pointer.IgnorePresses();
            best[i].Show(ranked[i]);
        }

        nobody.Text = Texts.Get(nobodyKey);
        nobody.On = ranked.Count == 0;
        own.On = mine != null;
        notRanked.On = mine == null;
        if (mine != null) own.Show(mine);
    }
}

// Dormant until clubs rise while somebody watches; so far the league changes in the night.
namespace Felthaven.Game.Dormant;

/// <summary>A club has reached the next league.</summary>
public sealed class NextLeagueToast : FloatingToast
{
    const int EmblemSide = 64, Sides = 28, Gap = 14;

    /// <param name="club">Its name.</param>
    /// <param name="emblem">A sprite.</param>
    /// <param name="league">As the player reads it.</param>
    public NextLeagueToast(string club, string emblem, string league) : base(fadeIn: 0.35f, stay: 1f, leave: 1.4f)
    {
        Label words = new("", Letters.Number.OnChalk()) { At = new((EmblemSide + Gap) / 2f, 3f), Writing = { Markup = false }, Text = Say.HasReachedThe(club, league) };
        int wide = EmblemSide + Gap + words.Width;
        Children = [new Slab(Planes.Notice, wide + 2 * Sides, 88), new Sprite(emblem, EmblemSide, EmblemSide) { At = new((EmblemSide - wide) / 2f, 3f) }, words];
    }
}

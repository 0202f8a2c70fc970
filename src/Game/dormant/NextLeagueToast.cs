// Dormant until clubs rise while somebody watches; so far the league changes in the night.
namespace Felthaven.Game.Dormant;

/// <summary>A club has reached the next league.</summary>
public sealed class NextLeagueToast : FloatingToast
{
    /// <param name="club">Its name.</param>
    /// <param name="emblem">A sprite.</param>
    /// <param name="league">As the player reads it.</param>
    public NextLeagueToast(string club, string emblem, string league) : base(fadeIn: 0.35f, stay: 1f, leave: 1.4f)
    {
        Notice notice = new(picture: new Sprite(emblem, 64, 64)) { Text = { Writing = { Markup = false } } };
        notice.Text.Text = Say.HasReachedThe(club, league);
        Children = [notice];
    }
}

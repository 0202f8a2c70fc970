// Dormant until clubs can rise to a higher league; so far only players have leagues.
namespace Felthaven.Game.Dormant;

/// <summary>Announces that a club has reached the next league.</summary>
public sealed class NextLeagueToast : FloatingToast
{
    /// <param name="club">The club's name.</param>
    /// <param name="emblem">Name of the emblem's sprite.</param>
    /// <param name="league">The league's name in the player's language.</param>
    public NextLeagueToast(string club, string emblem, string league) : base(fadeIn: 0.35f, stay: 1f, leave: 1.4f)
    {
        Notice notice = new(picture: new Sprite(emblem, 64, 64));
        notice.Text.Text = Say.HasReachedThe(club, league);
        Children = [notice];
    }
}

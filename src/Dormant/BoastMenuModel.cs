// Dormant until the game can use a social network on a desktop.
namespace Felthaven.Game.Dormant;

/// <summary>Remembers which friends were told about a win, so that none is told twice a day.</summary>
public sealed class BoastMenuModel : MenuModel<BoastMenuModel>
{
    /// <summary>When each friend may be told again, by the friend's number in the social network.</summary>
    readonly Dictionary<long, DateTime> blockedTime = [];

    public bool MayHear(long friend) => !blockedTime.TryGetValue(friend, out DateTime until) || until <= Clock.Wall.DateTime;

    public void HasHeard(long friend) => blockedTime[friend] = Clock.Wall.Date.AddDays(1);
}

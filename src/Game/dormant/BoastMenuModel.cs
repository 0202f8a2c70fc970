// Dormant until a desktop has a social network.
namespace Felthaven.Game.Dormant;

/// <summary>Which friends have heard of a win already; nobody hears of one twice a day.</summary>
public sealed class BoastMenuModel : MenuModel<BoastMenuModel>
{
    /// <summary>By their numbers in the social network.</summary>
    readonly Dictionary<long, DateTime> blockedTime = [];

    public bool MayHear(long friend) => !blockedTime.TryGetValue(friend, out DateTime until) || until <= Clock.Wall.DateTime;

    public void HasHeard(long friend) => blockedTime[friend] = Clock.Wall.Date.AddDays(1);
}

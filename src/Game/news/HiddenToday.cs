namespace Felthaven.Game.News;

/// <summary>Pages that the player doesn't want to see again today. Tomorrow they are shown again.</summary>
public static class HiddenToday
{
    const string Day = "date";

    static int Today => Clock.Wall.Month * 100 + Clock.Wall.Day;

    /// <param name="key">Address of the page's picture.</param>
    public static bool Contains(string key) => PrefsX.GetBool(key) && PrefsX.GetInt(key + Day) == Today;

    public static void Add(string key)
    {
        PrefsX.SetBool(key, true);
        PrefsX.SetInt(key + Day, Today);
    }
}

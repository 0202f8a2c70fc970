namespace Felthaven.Game.News;

/// <summary>What a player doesn't want to see again today. Tomorrow it is back.</summary>
public static class HiddenToday
{
    const string Day = "date";

    static int Today => Clock.Wall.Month * 100 + Clock.Wall.Day;

    /// <param name="key">Of a page, its picture's link.</param>
    public static bool Contains(string key) => PrefsX.GetBool(key) && PrefsX.GetInt(key + Day) == Today;

    public static void Add(string key)
    {
        PrefsX.SetBool(key, true);
        PrefsX.SetInt(key + Day, Today);
    }
}

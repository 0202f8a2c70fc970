namespace Felthaven.Game.App.Settings;

/// <summary>
/// Values that the game remembers between runs, by key. Stored keys begin with the kind of server that the build is for, so that a test
/// build doesn't touch the player's own settings.
/// </summary>
public static partial class PrefsX
{
    const string LowHalf = "_lowBits";
    const string HighHalf = "_highBits";

    static readonly Dictionary<string, string> storedKeys = [];

    public static bool HasKey(string key) => Stage.Preferences.Has(Stored(key));

    public static bool DeleteKey(string key) => Stage.Preferences.Delete(Stored(key));

    /// <summary>Deletes everything, even what other kinds of build have stored.</summary>
    public static void DeleteAll() => Stage.Preferences.DeleteAll();

    /// <summary>Writes changes to the disk at once. Without this they are written at the end of the frame.</summary>
    public static bool Save() => Stage.Preferences.WriteNow();

    /// <summary>False if the disk can't be written; the value still holds for this run.</summary>
    public static bool SetInt(string key, int value) => Stage.Preferences.Set(Stored(key), value);

    /// <inheritdoc cref="SetInt"/>
    public static bool SetFloat(string key, float value) => Stage.Preferences.Set(Stored(key), value);

    /// <inheritdoc cref="SetInt"/>
    public static bool SetString(string key, string value) => Stage.Preferences.Set(Stored(key), value);

    /// <inheritdoc cref="SetInt"/>
    public static bool SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    public static void SetLong(string key, long value)
    {
        SetInt(key + LowHalf, (int)value);
        SetInt(key + HighHalf, (int)(value >> 32));
    }

    public static void DeleteLong(string key)
    {
        DeleteKey(key + LowHalf);
        DeleteKey(key + HighHalf);
    }

    public static int GetInt(string key, int defaultValue = 0) => Stage.Preferences.Get(Stored(key), defaultValue);

    public static float GetFloat(string key, float defaultValue = 0f) => Stage.Preferences.Get(Stored(key), defaultValue);

    public static string GetString(string key, string defaultValue = "") => Stage.Preferences.Get(Stored(key), defaultValue);

    /// <summary>A stored number other than 1 counts as false.</summary>
    public static bool GetBool(string key, bool defaultValue = false) => GetInt(key, defaultValue ? 1 : 0) == 1;

    public static long GetLong(string key, long defaultValue = 0)
    {
        int low = GetInt(key + LowHalf, (int)defaultValue);
        int high = GetInt(key + HighHalf, (int)(defaultValue >> 32));
        return (long)high << 32 | (uint)low;
    }

    /// <summary>Returns the key as it is stored. The result is kept, since some keys are read in every frame.</summary>
    static string Stored(string key)
    {
        if (!storedKeys.TryGetValue(key, out string? stored)) storedKeys.Add(key, stored = $"{PlayerSetting.ServerType}_{key}");
        return stored;
    }
}

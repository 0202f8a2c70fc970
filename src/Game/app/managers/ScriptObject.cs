namespace Felthaven.Game.App.Managers;

/// <summary>Holds the settings objects of this run, one of each kind.</summary>
public static class ScriptObject
{
    static readonly Dictionary<Type, SettingsObject> scripts = [];

    static ScriptObject() => Stage.Ended += ClearAll;

    /// <summary>Finds the object of this type, or of one derived from it.</summary>
    public static T? Find<T>() where T : SettingsObject =>
        scripts.GetValueOrDefault(typeof(T)) as T ?? scripts.Values.OfType<T>().FirstOrDefault();

    /// <summary>Null if there is an object of this type already.</summary>
    public static T? Create<T>() where T : SettingsObject, new()
    {
        if (scripts.ContainsKey(typeof(T))) return null;
        T created = new();
        scripts[typeof(T)] = created;
        created.OnEnabled();
        return created;
    }

    public static T[] FindArray<T>() where T : SettingsObject => [.. scripts.Values.OfType<T>()];

    public static bool Delete<T>() where T : SettingsObject
    {
        if (Find<T>() is not { } found) return false;
        scripts.Remove(found.GetType());
        found.Destroy();
        return true;
    }

    public static void ClearAll()
    {
        SettingsObject[] all = [.. scripts.Values];
        scripts.Clear();
        foreach (SettingsObject one in all)
        {
            try { one.Destroy(); }
            catch (Exception problem) { ErrorLog.Report(problem, one); }
        }
    }
}

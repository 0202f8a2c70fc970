using System.Reflection;

namespace Felthaven.Game.State;

/// <summary>
/// The player's own account, as the server last sent it. This object and its two records last for the whole run, so others may keep
/// references to them.
/// </summary>
public sealed class Profile
{
    public ProfileAccount account { get; } = new();

    public ProfileMoney money { get; } = new();

    /// <summary>Resets all values, but keeps the two records themselves.</summary>
    internal void Clear()
    {
        Clear(account);
        Clear(money);
    }

    static void Clear<T>(T record) where T : new()
    {
        T fresh = new();
        foreach (PropertyInfo value in typeof(T).GetProperties().Where(static value => value.CanWrite))
            value.SetValue(record, value.GetValue(fresh));
    }
}

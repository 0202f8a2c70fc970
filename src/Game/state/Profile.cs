using System.Reflection;

namespace Felthaven.Game.State;

/// <summary>The player's own account as the server last told it. One for the whole run; others hold on to its records.</summary>
public sealed class Profile
{
    public ProfileAccount account { get; } = new();

    public ProfileMoney money { get; } = new();

    /// <summary>As for a player of whom nothing is known yet; the records stay the same ones.</summary>
    internal void Clear()
    {
        Clear(account);
        Clear(money);
    }

    static void Clear<T>(T record) where T : new()
    {
        T fresh = new();
        foreach (PropertyInfo value in typeof(T).GetProperties().Where(static value => value.CanWrite)) value.SetValue(record, value.GetValue(fresh));
    }
}

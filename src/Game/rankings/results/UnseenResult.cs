using System.Text.Json;

namespace Felthaven.Game.Rankings.Results;

/// <summary>
/// Keeps the result of a day or week until the player has seen it, even if the game is restarted: the server sends each result only once.
/// </summary>
static class UnseenResult
{
    static readonly JsonSerializerOptions withFields = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    /// <param name="answer">The server's answer, which may have nothing new.</param>
    /// <param name="isDue">Whether the answer contains a new result.</param>
    /// <returns>The newest result that the player hasn't seen; null for none.</returns>
    public static T? Newest<T>(T answer, bool isDue) where T : Message
    {
        if (isDue) PrefsX.SetString(KeyOf<T>(), JsonSerializer.Serialize(answer, withFields));
        return PrefsX.GetString(KeyOf<T>()) is { Length: > 0 } kept ? JsonSerializer.Deserialize<T>(kept, withFields) : null;
    }

    public static void Forget<T>() where T : Message => PrefsX.DeleteKey(KeyOf<T>());

    static string KeyOf<T>() => $"{typeof(T).Name}_{NetData.Instant.AccountProfile.account.serialID}{PlayerSetting.Instant.NameEnd}";
}

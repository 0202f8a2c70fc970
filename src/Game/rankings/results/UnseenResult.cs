using System.Text.Json;

namespace Felthaven.Game.Rankings.Results;

/// <summary>
/// The server pays for a day or week once, and tells of it once. The game keeps that answer, for each account, until the player has seen it,
/// also over a new start.
/// </summary>
static class UnseenResult
{
    static readonly JsonSerializerOptions withFields = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    /// <param name="answer">What the server says now.</param>
    /// <param name="isDue">It tells of something new.</param>
    /// <returns>The newest result that the player hasn't seen; null for none.</returns>
    public static T? Newest<T>(T answer, bool isDue) where T : Message
    {
        if (isDue) PrefsX.SetString(KeyOf<T>(), JsonSerializer.Serialize(answer, withFields));
        return PrefsX.GetString(KeyOf<T>()) is { Length: > 0 } kept ? JsonSerializer.Deserialize<T>(kept, withFields) : null;
    }

    public static void Forget<T>() where T : Message => PrefsX.DeleteKey(KeyOf<T>());

    static string KeyOf<T>() => $"{typeof(T).Name}_{NetData.Instant.AccountProfile.account.serialID}";
}

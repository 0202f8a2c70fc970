using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Felthaven.Server.Storage;

/// <summary>
/// Turns entities into content of the file and back. A value that the class doesn't know is an error: it may be a player's gold under a
/// former name.
/// </summary>
static class EntityJson
{
    public const string PlayerKinds = "Player.";

    static readonly JsonSerializerOptions form = new()
    {
        // Some entities contain messages, which have fields instead of properties.
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { TakeNames } },
    };

    static readonly ConcurrentDictionary<Type, string> kinds = [];

    /// <summary>Name of the class in the file; for parts of a player it begins with <see cref="PlayerKinds"/>.</summary>
    public static string KindOf(Type type) => kinds.GetOrAdd(type, FindKind);

    /// <summary>All classes of parts of a player that this process has used.</summary>
    public static IEnumerable<Type> PlayerParts => kinds.Keys.Where(static type => type.IsSubclassOf(typeof(PlayerPart)));

    static string FindKind(Type type)
    {
        string name = type.GetCustomAttribute<StorageNameAttribute>()?.Name
            ?? throw new InvalidOperationException($"{type} needs [StorageName], so that its name may change.");
        return type.IsSubclassOf(typeof(PlayerPart)) ? PlayerKinds + name : name;
    }

    public static JsonTypeInfo Describe(Type type) => form.GetTypeInfo(type);

    /// <summary>Whether this property is part of the content. Of those without a setter, only lists are.</summary>
    public static bool Writes(JsonPropertyInfo property) =>
        property is { Get: not null, AttributeProvider: not null }
        && (property.Set != null || Describe(property.PropertyType).Kind is JsonTypeInfoKind.Enumerable or JsonTypeInfoKind.Dictionary);

    public static byte[] Write(Entity entity) => JsonSerializer.SerializeToUtf8Bytes(entity, entity.GetType(), form);

    /// <exception cref="InvalidDataException">The content is damaged, or has a value that this class doesn't know.</exception>
    public static T Read<T>(byte[] content, long number) where T : Entity
    {
        try
        {
            return JsonSerializer.Deserialize<T>(content, form)!;
        }
        catch (JsonException problem)
        {
            throw new InvalidDataException($"{typeof(T).Name} {number} can't be read and stays as it is. {problem.Message}", problem);
        }
    }

    static void TakeNames(JsonTypeInfo type)
    {
        foreach (JsonPropertyInfo property in type.Properties)
        {
            object[]? names = property.AttributeProvider?.GetCustomAttributes(typeof(StorageNameAttribute), inherit: false);
            if (names is [StorageNameAttribute name]) property.Name = name.Name;
        }

        foreach (string name in type.Type.GetCustomAttribute<FormerPropertiesAttribute>()?.Names ?? [])
        {
            JsonPropertyInfo gone = type.CreateJsonPropertyInfo(typeof(JsonElement), name);
            gone.Set = static (_, _) => { };
            type.Properties.Add(gone);
        }
    }
}

using System.Linq.Expressions;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.Json.Serialization.Metadata;

namespace Felthaven.Server.Storage;

/// <summary>
/// Sums up all stored values of an object in one number, which shows after each request whether the object has changed. Writing its JSON
/// for that takes five times as long.
/// </summary>
static class Fingerprint
{
    /// <summary>
    /// Makes a function that adds all values of such an object to a sum, the same values that <see cref="EntityJson"/> writes.
    /// </summary>
    public static Func<T, ulong, ulong> Compile<T>()
    {
        ParameterExpression value = Expression.Parameter(typeof(T)), sum = Expression.Parameter(typeof(ulong));
        Expression all = sum;
        foreach (JsonPropertyInfo property in EntityJson.Describe(typeof(T)).Properties)
        {
            if (!EntityJson.Writes(property)) continue;
            Expression part = Expression.MakeMemberAccess(value, (MemberInfo)property.AttributeProvider!);
            all = Expression.Call(AdderOf(property.PropertyType), part, all);
        }

        return Expression.Lambda<Func<T, ulong, ulong>>(all, value, sum).Compile();
    }

    static MethodInfo AdderOf(Type type)
    {
        JsonTypeInfoKind form = EntityJson.Describe(type).Kind;
        Type[] parts = type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments();
        return type switch
        {
            _ when Nullable.GetUnderlyingType(type) is { } inner => Make(nameof(AddOptional), inner),
            _ when type == typeof(string) => Make(nameof(AddText)),
            _ when type == typeof(Version) => Make(nameof(AddVersion)),
            { IsArray: true } => Make(nameof(AddArray), parts),
            _ when form == JsonTypeInfoKind.Object => Make(nameof(AddObject), type),
            _ when form == JsonTypeInfoKind.Dictionary => Make(nameof(AddPairs), parts),
            _ when form == JsonTypeInfoKind.Enumerable =>
                Make(type.GetGenericTypeDefinition() == typeof(List<>) ? nameof(AddList) : nameof(AddAll), parts),
            { IsValueType: true } => Make(nameof(AddPlain), type),
            _ => throw new NotSupportedException($"{type} can't be stored."),
        };
    }

    static MethodInfo Make(string name, params Type[] types)
    {
        MethodInfo adder = typeof(Fingerprint).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!;
        return types.Length == 0 ? adder : adder.MakeGenericMethod(types);
    }

    /// <summary>Different results for different values as well as for different sums, so that a single change always shows.</summary>
    static ulong Add(ulong value, ulong sum)
    {
        value *= 0x9E3779B97F4A7C15;
        return BitOperations.RotateLeft((sum ^ value ^ (value >> 32)) * 0xC2B2AE3D27D4EB4F, 31);
    }

    /// <param name="value">A number, an enum, a time or a Guid.</param>
    static ulong AddPlain<T>(T value, ulong sum) where T : struct
    {
        UInt128 bits = 0;
        Unsafe.WriteUnaligned(ref Unsafe.As<UInt128, byte>(ref bits), value);
        sum = Add((ulong)bits, sum);
        return Unsafe.SizeOf<T>() <= sizeof(ulong) ? sum : Add((ulong)(bits >> 64), sum);
    }

    static ulong AddOptional<T>(T? value, ulong sum) where T : struct => value is { } known ? Item<T>.Add(known, Add(1, sum)) : Add(0, sum);

    static ulong AddText(string? text, ulong sum) => text == null ? Add(ulong.MaxValue, sum) : AddItems<char>(text, sum);

    static ulong AddVersion(Version? version, ulong sum) => AddText(version?.ToString(), sum);

    static ulong AddObject<T>(T value, ulong sum) => value == null ? Add(0, sum) : Fingerprint<T>.Add(value, Add(1, sum));

    static ulong AddArray<T>(T[]? all, ulong sum) => all == null ? Add(ulong.MaxValue, sum) : AddItems(all, sum);

    static ulong AddList<T>(List<T>? all, ulong sum) =>
        all == null ? Add(ulong.MaxValue, sum) : AddItems(CollectionsMarshal.AsSpan(all), sum);

    static ulong AddItems<T>(ReadOnlySpan<T> all, ulong sum)
    {
        sum = Add((ulong)all.Length, sum);
        if (typeof(T).IsPrimitive)
        {
            ref byte first = ref Unsafe.As<T, byte>(ref MemoryMarshal.GetReference(all));
            return AddBytes(MemoryMarshal.CreateReadOnlySpan(ref first, all.Length * Unsafe.SizeOf<T>()), sum);
        }

        foreach (T item in all) sum = Item<T>.Add(item, sum);
        return sum;
    }

    /// <summary>Adds eight bytes at once: a match holds thousands that say where its balls lie.</summary>
    static ulong AddBytes(ReadOnlySpan<byte> all, ulong sum)
    {
        ReadOnlySpan<ulong> words = MemoryMarshal.Cast<byte, ulong>(all);
        foreach (ulong word in words) sum = Add(word, sum);
        ulong rest = 0;
        all[(words.Length * sizeof(ulong))..].CopyTo(MemoryMarshal.AsBytes(new Span<ulong>(ref rest)));
        return Add(rest, sum);
    }

    static ulong AddAll<T>(IEnumerable<T>? all, ulong sum)
    {
        if (all == null) return Add(ulong.MaxValue, sum);
        foreach (T item in all) sum = Item<T>.Add(item, Add(1, sum));
        return Add(0, sum);
    }

    static ulong AddPairs<TKey, TValue>(IEnumerable<KeyValuePair<TKey, TValue>>? all, ulong sum)
    {
        if (all == null) return Add(ulong.MaxValue, sum);
        foreach ((TKey key, TValue value) in all) sum = Item<TValue>.Add(value, Item<TKey>.Add(key, Add(1, sum)));
        return Add(0, sum);
    }

    static class Item<T>
    {
        public static readonly Func<T, ulong, ulong> Add = AdderOf(typeof(T)).CreateDelegate<Func<T, ulong, ulong>>();
    }
}

/// <summary>The function for one class, compiled when the first such object is read.</summary>
static class Fingerprint<T>
{
    public static readonly Func<T, ulong, ulong> Add = Fingerprint.Compile<T>();

    public static readonly Func<Entity, ulong> Of = static entity => Add((T)(object)entity, 0);
}

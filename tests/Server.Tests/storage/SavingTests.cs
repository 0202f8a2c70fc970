/*
 * Finds the concrete entity classes of the server by reflection and runs a hundred rounds of
 * random changes on each. A round changes an entity in one request, changes it again in a second
 * one that is refused, and compares the entity read by a third with the JSON text kept from the
 * first. Change picks the place, Set and Draw supply the new value, and MembersOf decides which
 * members count.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;
using Felthaven.Server.Requests;
using Felthaven.Server.Storage;

namespace Felthaven.Server.Tests.Storage;

/// <summary>Handlers only change objects. The server has to notice every change by itself.</summary>
public sealed class SavingTests : ServerTest
{
    /// <summary>
    /// Covers public fields and leaves out properties without a public setter, to match what
    /// MembersOf lets the test change.
    /// </summary>
    static readonly JsonSerializerOptions form = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    /// <summary>
    /// The fixed seed repeats the same draws on each run, so a failure can be reproduced.
    /// </summary>
    readonly Random random = new(1);

    [Fact]
    public void Every_change_of_every_stored_value_is_saved_unless_the_request_fails()
    {
        MethodInfo changeOften = typeof(SavingTests).GetMethod(nameof(ChangeOften), BindingFlags.Instance | BindingFlags.NonPublic)!;
        IEnumerable<Type> entities =
            typeof(Entity).Assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(Entity)));
        foreach (Type type in entities)
            changeOften.MakeGenericMethod(type).Invoke(this, BindingFlags.DoNotWrapExceptions, null, [], null);
    }

    void ChangeOften<T>() where T : Entity, new()
    {
        for (int change = 0; change < 100; change++)
        {
            // Kept as text and not as the object, which the refused request goes on to change.
            string expected = "";
            Server.Do(context =>
            {
                T entity = context.Get<T>();
                Change(entity);
                expected = Write(entity);
            });
            // After a failed request the server reads its objects again.
            Server.Do(context =>
            {
                Change(context.Get<T>());
                throw new RefusedException();
            });
            Server.Do(context => Assert.Equal(expected, Write(context.Get<T>())));
            // A refusal must leave no log entry, so any entry here is an unexpected failure.
            if (Log.Count > 0) Assert.Fail(Log[0]);
        }

        static string Write(T entity) => JsonSerializer.Serialize(entity, form);
    }

    /// <summary>Changes a single value, perhaps deep within the object.</summary>
    void Change(object within)
    {
        // A list has no members of its own for MembersOf, so after one of its elements has been
        // changed the method returns below.
        if (within is IList { Count: > 0 } list && list[0] is { } first && HasMembers(first.GetType()))
            Change(list[random.Next(list.Count)]!);
        MemberInfo[] members = [.. MembersOf(within.GetType())];
        if (members.Length == 0) return;
        MemberInfo member = members[random.Next(members.Length)];
        object? value = member is FieldInfo field ? field.GetValue(within) : ((PropertyInfo)member).GetValue(within);
        // Reflection hands out a boxed copy of a struct, and a change within it would be lost, so
        // structs are replaced whole by Set. Other parts are entered half of the time and
        // otherwise replaced.
        if (value is { } part and not ValueType && (HasMembers(part.GetType()) || part is IList { Count: > 0 }) && random.Next(2) == 0)
            Change(part);
        else Set(within, member);
    }

    void Set(object within, MemberInfo member)
    {
        if (member is FieldInfo field) field.SetValue(within, Draw(field.FieldType));
        else ((PropertyInfo)member).SetValue(within, Draw(((PropertyInfo)member).PropertyType));
    }

    object? Draw(Type type)
    {
        Type[] parts = type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments();
        // Has to come before the generic case at the end, since a nullable type has a type
        // argument too.
        if (Nullable.GetUnderlyingType(type) is { } inner) return random.Next(3) == 0 ? null : Draw(inner);
        if (type.IsEnum) return Enum.GetValues(type).GetValue(random.Next(Enum.GetValues(type).Length));
        // Gives 0 to 11 characters from 'A' to 'þ', among them the backslash and letters beyond
        // ASCII, which JSON may have to escape.
        if (type == typeof(string)) return new string([.. Enumerable.Range(0, random.Next(12)).Select(_ => (char)random.Next('A', 'ÿ'))]);
        if (type == typeof(Guid)) return new Guid(random.Next(), 0, 0, new byte[8]);
        if (type == typeof(Version)) return new Version(random.Next(9), random.Next(9));
        if (type == typeof(DateTime)) return new DateTime(random.NextInt64(DateTime.MaxValue.Ticks));
        if (type == typeof(TimeSpan)) return new TimeSpan(random.NextInt64());
        // 0 and 1 convert to bool as well as to the number types.
        if (type.IsPrimitive) return Convert.ChangeType(random.Next(2), type);
        if (type.IsArray)
        {
            Array array = Array.CreateInstance(parts[0], random.Next(4));
            for (int place = 0; place < array.Length; place++) array.SetValue(Draw(parts[0]), place);
            return array;
        }

        // Generic types are taken for collections: they are constructed and get one entry. Other
        // types are made without running a constructor, so they need no parameterless one, and
        // then have each member drawn.
        object made = parts.Length > 0 ? Activator.CreateInstance(type)! : RuntimeHelpers.GetUninitializedObject(type);
        if (made is IDictionary pairs) pairs[Draw(parts[0])!] = Draw(parts[1]);
        else if (parts.Length > 0) type.GetMethod("Add")!.Invoke(made, [Draw(parts[0])]);
        else foreach (MemberInfo member in MembersOf(type)) Set(made, member);
        return made;
    }

    static bool HasMembers(Type type) =>
        type != typeof(string) && type != typeof(Version) && !typeof(IEnumerable).IsAssignableFrom(type) && MembersOf(type).Any();

    /// <summary>
    /// Members with JsonIgnore are left out because Write would not show a change to them.
    /// </summary>
    static IEnumerable<MemberInfo> MembersOf(Type type) =>
        typeof(IEnumerable).IsAssignableFrom(type) ? [] : type.GetMembers().Where(static member =>
            member.GetCustomAttribute<JsonIgnoreAttribute>() == null && member is FieldInfo { IsStatic: false, IsLiteral: false }
                or PropertyInfo { SetMethod.IsPublic: true, SetMethod.IsStatic: false });
}

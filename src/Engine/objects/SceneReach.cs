using System.Collections.Concurrent;
using System.Reflection;

namespace Felthaven.Engine.Objects;

/// <summary>Tells which values can lead to objects of the scene, and whether one does.</summary>
static class SceneReach
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, bool> possible = new();
    static readonly ConcurrentDictionary<Type, FieldInfo[]> plans = new();

    /// <summary>Whether a value of this type can lead to objects of the scene at all.</summary>
    public static bool IsPossible(Type type)
    {
        if (possible.TryGetValue(type, out bool known)) return known;
        // Types may contain each other. Until this one is decided it counts as possible, which costs a needless search at most.
        possible[type] = true;
        return possible[type] = Decide(type);
    }

    /// <summary>Whether references lead from a value to one of the given things.</summary>
    /// <param name="harmless">Values already searched without finding any; grows with each call.</param>
    public static bool Leads(object value, Dictionary<object, object> things, HashSet<object> harmless)
    {
        Type type = value.GetType();
        if (things.ContainsKey(value)) return true;
        if (value is SceneObject or Component || !IsPossible(type)) return false;
        if (!type.IsValueType && !harmless.Add(value)) return false;
        if (value is Delegate handler)
        {
            return handler.GetInvocationList().Any(part => part.Target is { } target && Leads(target, things, harmless));
        }

        if (value is Array array) return array.Cast<object?>().Any(item => item != null && Leads(item, things, harmless));
        return plans.GetOrAdd(type, FindFields).Any(field => field.GetValue(value) is { } next && Leads(next, things, harmless));
    }

    /// <summary>
    /// The fields of an object, also the private ones of its base classes, but not those that every <see cref="Component"/> has.
    /// </summary>
    public static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        for (Type? level = type; level != null && level != typeof(Component) && level != typeof(object); level = level.BaseType)
        {
            foreach (FieldInfo field in level.GetFields(Own)) yield return field;
        }
    }

    /// <summary>Subscribers of an event are no parts of the object that raises it, so such fields are left out.</summary>
    public static bool IsEvent(FieldInfo field) =>
        typeof(Delegate).IsAssignableFrom(field.FieldType)
        && field.DeclaringType!.GetEvent(field.Name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) != null;

    static FieldInfo[] FindFields(Type type) => [.. FieldsOf(type).Where(field => IsPossible(field.FieldType) && !IsEvent(field))];

    static bool Decide(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsByRef || type == typeof(string)) return false;
        if (type.IsArray) return IsPossible(type.GetElementType()!);
        if (type.IsInterface || type == typeof(object) || typeof(Delegate).IsAssignableFrom(type) || type == typeof(SceneObject))
            return true;
        if (type.IsGenericType && type.GenericTypeArguments.Any(IsPossible)) return true;
        if (!KnowsEngine(type.Assembly)) return false;
        // A value of a class that isn't sealed may belong to a derived class, which has further fields.
        return !type.IsSealed || FieldsOf(type).Any(field => IsPossible(field.FieldType));
    }

    static bool KnowsEngine(Assembly assembly)
    {
        string engine = typeof(SceneReach).Assembly.GetName().Name!;
        return assembly.GetName().Name == engine || assembly.GetReferencedAssemblies().Any(other => other.Name == engine);
    }
}

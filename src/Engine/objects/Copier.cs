using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Felthaven.Engine.Objects;

/// <summary>A part of a component that has to be copied with it, because it holds references into the same tree.</summary>
public interface ICopiedWithOwner;

/// <summary>A part of a component that starts empty in a copy: handlers that code has added, for one.</summary>
public interface IFreshInCopy;

/// <summary>
/// Copies a subtree. Values are taken over as they are; references to objects, components and handlers inside the
/// subtree are led to their copies, also through arrays, lists, maps and the variables that a handler captured. What
/// lies outside is shared. Handlers of events were added by code and stay behind.
/// </summary>
sealed class Copier
{
    static readonly MethodInfo shallowCopy =
        typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!;

    static readonly ConcurrentDictionary<Type, FieldInfo[]> plans = new();

    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Copy(SceneObject original)
    {
        Copier copier = new();
        copier.Prepare(original);
        SceneObject copy = copier.CopyTree(original);
        copier.Redirect();
        TellBuilt(copy);
        return copy;
    }

    void Prepare(SceneObject original)
    {
        foreach (Component component in original.ComponentList) component.OnBeforeCopy();
        foreach (SceneObject child in original.ChildList) Prepare(child);
    }

    SceneObject CopyTree(SceneObject original)
    {
        SceneObject copy = new(original.Name)
        {
            Position = original.Position,
            Rotation = original.Rotation,
            Scale = original.Scale,
            On = original.On,
        };
        copies[original] = copy;
        foreach (Component component in original.ComponentList)
        {
            var twin = (Component)shallowCopy.Invoke(component, null)!;
            twin.Forget();
            copy.Add(twin);
            copies[component] = twin;
        }

        foreach (SceneObject child in original.ChildList) copy.Add(CopyTree(child));
        copy.Layer = original.Layer;
        return copy;
    }

    void Redirect()
    {
        // Following a reference may add copies of its own, but never components.
        foreach (Component twin in copies.Values.OfType<Component>().ToArray()) RedirectFields(twin);
    }

    void RedirectFields(object owner)
    {
        foreach (FieldInfo field in plans.GetOrAdd(owner.GetType(), FindFields))
        {
            if (field.GetValue(owner) is not { } value) continue;
            object? copy = IsEvent(field) ? null : Follow(value);
            if (!ReferenceEquals(copy, value)) field.SetValue(owner, copy);
        }
    }

    object Follow(object value)
    {
        if (copies.TryGetValue(value, out object? known)) return known;
        switch (value)
        {
            case SceneObject or Component or string:
                return value;
            case Delegate handler:
                return FollowHandler(handler);
            case Array array when array.Rank == 1:
                return FollowArray(array);
            case IList list when IsGeneric(value, typeof(List<>)):
                return FollowList(list);
            case IDictionary map when IsGeneric(value, typeof(Dictionary<,>)):
                return FollowMap(map);
            case IFreshInCopy:
                return copies[value] = Activator.CreateInstance(value.GetType())!;
            case ICopiedWithOwner:
                return CopyWhole(value);
            default:
                return IsCapture(value.GetType()) ? CopyWhole(value) : value;
        }
    }

    object CopyWhole(object value)
    {
        object copy = shallowCopy.Invoke(value, null)!;
        copies[value] = copy;
        RedirectFields(copy);
        return copy;
    }

    Delegate FollowHandler(Delegate handler)
    {
        Delegate[] parts = handler.GetInvocationList();
        bool changed = false;
        for (int i = 0; i < parts.Length; i++)
        {
            if (parts[i].Target is not { } target) continue;
            object copy = Follow(target);
            if (ReferenceEquals(copy, target)) continue;
            parts[i] = parts[i].Method.CreateDelegate(parts[i].GetType(), copy);
            changed = true;
        }

        return changed ? Delegate.Combine(parts)! : handler;
    }

    Array FollowArray(Array array)
    {
        var copy = (Array)array.Clone();
        copies[array] = copy;
        if (array.GetType().GetElementType()!.IsValueType) return copy;
        for (int i = 0; i < copy.Length; i++)
        {
            if (copy.GetValue(i) is { } item) copy.SetValue(Follow(item), i);
        }

        return copy;
    }

    object FollowList(IList list)
    {
        var copy = (IList)Activator.CreateInstance(list.GetType())!;
        copies[list] = copy;
        foreach (object? item in list) copy.Add(item == null ? null : Follow(item));
        return copy;
    }

    object FollowMap(IDictionary map)
    {
        var copy = (IDictionary)Activator.CreateInstance(map.GetType())!;
        copies[map] = copy;
        foreach (DictionaryEntry entry in map) copy.Add(Follow(entry.Key), entry.Value == null ? null : Follow(entry.Value));
        return copy;
    }

    static bool IsGeneric(object value, Type definition) =>
        value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == definition;

    static bool IsCapture(Type type) => type.IsDefined(typeof(CompilerGeneratedAttribute), false) && type.IsClass;

    static bool IsEvent(FieldInfo field) =>
        typeof(Delegate).IsAssignableFrom(field.FieldType)
        && field.DeclaringType!.GetEvent(field.Name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) != null;

    static FieldInfo[] FindFields(Type type)
    {
        List<FieldInfo> fields = [];
        for (Type? level = type; level != null && level != typeof(Component) && level != typeof(object); level = level.BaseType)
        {
            const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            fields.AddRange(level.GetFields(Own).Where(field => MayPointInside(field.FieldType)));
        }

        return [.. fields];
    }

    static bool MayPointInside(Type type) => !type.IsValueType && type != typeof(string);

    static void TellBuilt(SceneObject copy)
    {
        foreach (Component component in copy.ComponentList)
        {
            component.OnBuilt();
            component.BuiltRan = true;
        }

        foreach (SceneObject child in copy.ChildList) TellBuilt(child);
    }
}

public abstract partial class Component
{
    /// <summary>A fresh copy has had no callbacks and sits nowhere yet.</summary>
    internal void Forget()
    {
        host = null;
        Destroyed = false;
        CreatedRan = false;
        EnabledRan = false;
        StartRan = false;
    }
}

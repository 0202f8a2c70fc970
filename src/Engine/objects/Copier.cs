using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Objects;

/// <summary>A part of a component that has to be copied with it, because it holds references into the same tree.</summary>
public interface ICopiedWithOwner;

/// <summary>A part of a component that starts empty in a copy: handlers that code has added, for one.</summary>
public interface IFreshInCopy;

/// <summary>
/// Copies a subtree. Values are taken over as they are; references to objects, components and handlers inside the
/// subtree are led to their copies, also through arrays, lists, sets, maps, tuples and the variables that a handler
/// captured. What lies outside is shared; an object that leads from there back into the subtree is refused. Handlers of
/// events were added by code and stay behind, as do running routines.
/// </summary>
sealed class Copier
{
    static readonly MethodInfo shallowCopy =
        typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!;

    static readonly ConcurrentDictionary<Type, FieldInfo[]> plans = new();

    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    /// <summary>Shared objects that were found to lead nowhere into the subtree.</summary>
    readonly HashSet<object> harmless = new(ReferenceEqualityComparer.Instance);

    /// <summary>The field whose value is being followed, for the error message.</summary>
    (Type Owner, FieldInfo Field) place;

    public static SceneObject Copy(SceneObject original)
    {
        Copier copier = new();
        copier.Prepare(original);
        SceneObject copy = copier.CopyTree(original);
        copier.Redirect();
        NotifyBuilt(copy);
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
        // A fixed list, because redirecting adds to the copies, though never a component.
        foreach (Component twin in copies.Values.OfType<Component>().ToArray()) RedirectFields(twin);
    }

    void RedirectFields(object owner)
    {
        (Type, FieldInfo) above = place;
        foreach (FieldInfo field in plans.GetOrAdd(owner.GetType(), FindFields))
        {
            if (field.GetValue(owner) is not { } value) continue;
            place = (owner.GetType(), field);
            object? copy = SceneReach.IsEvent(field) || value is Routine ? null : Follow(value);
            if (!ReferenceEquals(copy, value)) field.SetValue(owner, copy);
        }

        place = above;
    }

    object Follow(object value)
    {
        if (copies.TryGetValue(value, out object? known)) return known;
        Type type = value.GetType();
        switch (value)
        {
            case SceneObject or Component or string:
                return value;
            case Delegate handler:
                return FollowHandler(handler);
            case Array { Rank: 1 } array:
                return FollowArray(array);
            case IList list when IsGeneric(type, typeof(List<>)):
                return FollowList(list);
            case IDictionary map when IsGeneric(type, typeof(Dictionary<,>)):
                return FollowMap(map);
            case IEnumerable set when IsGeneric(type, typeof(HashSet<>)):
                return FollowSet(set);
            case IFreshInCopy:
                return copies[value] = Activator.CreateInstance(type)!;
            case ICopiedWithOwner:
                return CopyWhole(value);
            case ValueType or ITuple:
                return SceneReach.IsPossible(type) ? CopyWhole(value) : value;
            default:
                return IsCapture(type) ? CopyWhole(value) : Share(value);
        }
    }

    object CopyWhole(object value)
    {
        object copy = shallowCopy.Invoke(value, null)!;
        copies[value] = copy;
        RedirectFields(copy);
        return copy;
    }

    /// <summary>Lets the copy keep the original's value. Throws if that leads to parts of the original.</summary>
    object Share(object value)
    {
        if (!SceneReach.Leads(value, copies, harmless)) return value;
        throw new InvalidOperationException(
            $"{place.Owner.Name}.{NameOf(place.Field)} can't be copied: its {value.GetType().Name} would go on leading to the original's parts. "
            + $"Mark {value.GetType().Name} with {nameof(ICopiedWithOwner)}, or make each object with a function instead of a copy.");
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
        if (!MayPointInside(array.GetType().GetElementType()!)) return copy;
        for (int i = 0; i < copy.Length; i++)
        {
            if (copy.GetValue(i) is { } item) copy.SetValue(Follow(item), i);
        }

        return copy;
    }

    IList FollowList(IList list)
    {
        var copy = (IList)Activator.CreateInstance(list.GetType(), list)!;
        copies[list] = copy;
        if (!MayPointInside(list.GetType().GenericTypeArguments[0])) return copy;
        for (int i = 0; i < copy.Count; i++)
        {
            if (copy[i] is { } item) copy[i] = Follow(item);
        }

        return copy;
    }

    IDictionary FollowMap(IDictionary map)
    {
        var copy = (IDictionary)NewLike(map);
        copies[map] = copy;
        foreach (DictionaryEntry entry in map) copy.Add(Follow(entry.Key), entry.Value == null ? null : Follow(entry.Value));
        return copy;
    }

    object FollowSet(IEnumerable set)
    {
        object copy = NewLike(set);
        copies[set] = copy;
        MethodInfo add = set.GetType().GetMethod(nameof(HashSet<>.Add))!;
        foreach (object? item in set) add.Invoke(copy, [item == null ? null : Follow(item)]);
        return copy;
    }

    /// <summary>An empty map or set that compares its keys as the original does.</summary>
    static object NewLike(object original) =>
        Activator.CreateInstance(original.GetType(), original.GetType().GetProperty(nameof(HashSet<>.Comparer))!.GetValue(original))!;

    static bool IsGeneric(Type type, Type definition) => type.IsGenericType && type.GetGenericTypeDefinition() == definition;

    static bool IsCapture(Type type) => type.IsDefined(typeof(CompilerGeneratedAttribute), false) && type.IsClass;

    static string NameOf(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    static FieldInfo[] FindFields(Type type) => [.. SceneReach.FieldsOf(type).Where(field => MayPointInside(field.FieldType))];

    static bool MayPointInside(Type type) => type.IsValueType ? SceneReach.IsPossible(type) : type != typeof(string);

    static void NotifyBuilt(SceneObject copy)
    {
        foreach (Component component in copy.ComponentList)
        {
            component.OnBuilt();
            component.BuiltRan = true;
        }

        foreach (SceneObject child in copy.ChildList) NotifyBuilt(child);
    }
}

public abstract partial class Component
{
    /// <summary>Detaches a fresh copy from the original's object, and lets its callbacks run anew.</summary>
    internal void Forget()
    {
        host = null;
        Destroyed = false;
        CreatedRan = false;
        EnabledRan = false;
        StartRan = false;
    }
}

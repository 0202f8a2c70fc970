using System.Reflection;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>From server to game: an answer, or news that nobody asked for.</summary>
public abstract class Response : Message
{
    /// <summary>
    /// Copies the fields to another kind of response, since several kinds list clubs, players or shots with the same fields. Fields that
    /// only one kind has are left out. Lists are shared, not copied.
    /// </summary>
    public T As<T>() where T : Response, new()
    {
        T other = new();
        foreach (FieldInfo field in typeof(T).GetFields())
            if (GetType().GetField(field.Name) is { } own) field.SetValue(other, own.GetValue(this));
        return other;
    }

    internal abstract void RaiseOn(NetworkEvent events);
}

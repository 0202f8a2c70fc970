using System.Reflection;
using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>From server to game: an answer, or news that nobody asked for.</summary>
public abstract class Response : Message
{
    /// <summary>
    /// The same as another kind of answer: clubs, players and shots are listed under several numbers, with the same fields. What only one of
    /// the two kinds has is left out. The lists are shared.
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

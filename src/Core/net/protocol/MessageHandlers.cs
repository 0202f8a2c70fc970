using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>Who handles which message. The first handler of an id stays, so the special ones are added before the plain ones.</summary>
public sealed class MessageHandlers
{
    readonly Dictionary<PROTOCOL, Action<Message>> handlers = [];

    public void Add<T>(Action<T> handler) where T : Message, new() => Add(new T().Id, message => handler((T)message));

    public void Add(PROTOCOL id, Action<Message> handler) => handlers.TryAdd(id, handler);

    /// <summary>The same handler for every response that the game decodes and that has none of its own yet.</summary>
    public void AddPlain(Action<Response> handler)
    {
        foreach (PROTOCOL id in Catalogue.DecodedResponses)
            Add(id, message => handler((Response)message));
    }

    public Action<Message>? Find(PROTOCOL id) => handlers.GetValueOrDefault(id);
}

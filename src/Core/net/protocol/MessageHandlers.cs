using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// The handler of each message. The first one that is added for an id stays, so special handlers are added before the general one.
/// </summary>
public sealed class MessageHandlers
{
    readonly Dictionary<PROTOCOL, Action<Message>> handlers = [];

    public void Add<T>(Action<T> handler) where T : Message, new() => Add(new T().Id, message => handler((T)message));

    public void Add(PROTOCOL id, Action<Message> handler) => handlers.TryAdd(id, handler);

    /// <summary>Adds a general handler for all responses that the game decodes and that have no handler yet.</summary>
    public void AddDefault(Action<Response> handler)
    {
        foreach (PROTOCOL id in Catalogue.DecodedResponses)
            Add(id, message => handler((Response)message));
    }

    public Action<Message>? Find(PROTOCOL id) => handlers.GetValueOrDefault(id);
}

using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>From server to game: an answer, or news that nobody asked for.</summary>
public abstract class Response : Message
{
    internal abstract void RaiseOn(NetworkEvent events);
}

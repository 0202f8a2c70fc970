namespace Felthaven.Core.Net.Protocol;

/// <summary>Something that happened on a transport, or for want of one, and waits for the main thread.</summary>
readonly record struct ConnectionEvent(Transport? Transport, ConnectionEvent.Kind What, Message? Message = null)
{
    public enum Kind
    {
        Connected,
        ConnectFailed,
        Received,
        Disconnected,
    }
}

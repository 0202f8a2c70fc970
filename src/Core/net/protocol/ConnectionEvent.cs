namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Something that has happened to a connection, and waits for <see cref="MessageConnection.Poll"/>. The transport is null if not even a
/// socket could be made.
/// </summary>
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

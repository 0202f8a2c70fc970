namespace Felthaven.Core.Net.Protocol;

/// <summary>From game to server.</summary>
public abstract class Request : Message;

namespace Felthaven.Server.Storage;

/// <summary>Data that is forgotten when the server ends, such as the queue of players who wait for a match.</summary>
public abstract class TransientEntity : Entity;

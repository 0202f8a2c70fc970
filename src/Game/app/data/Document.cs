namespace Felthaven.Game.App.Data;

/// <summary>The one set of tables that the running game reads.</summary>
public sealed class Document
{
    public static Document Instant { get; } = new();

    public DocumentTable Table { get; private set; } = new();

    /// <summary>Starts anew with empty tables.</summary>
    public void Initialize() => Table = new();
}

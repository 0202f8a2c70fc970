namespace Felthaven.Generators.Hears;

/// <summary>An event and the method that handles it. Without a hub the event is a message from the server.</summary>
sealed record Subscription(string Method, string? Hub, string Event);

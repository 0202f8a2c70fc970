namespace Felthaven.Generators.Hears;

/// <summary>One event that one method hears; without a hub it is a server's answer.</summary>
sealed record Subscription(string Method, string? Hub, string Event);

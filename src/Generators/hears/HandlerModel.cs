namespace Felthaven.Generators.Hears;

/// <summary>A method and the event that it hears, either of the server's answers or of the game's own hub.</summary>
sealed record HandlerModel(string Method, string Event, bool IsAnswer);

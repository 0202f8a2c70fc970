namespace Felthaven.Server.Requests;

/// <summary>A player within a request. Each folder adds what it stores of a player: <c>player.Purse</c>, <c>player.Cues</c>.</summary>
public readonly record struct Player(RequestContext Context, long Serial)
{
    public T Get<T>() where T : PlayerPart, new() => Context.Get<T>(Serial);

    /// <summary>Sends a message to the player's client; does nothing if the player is offline.</summary>
    public void Send(Response message) => Context.Send(Serial, message);
}

namespace Felthaven.Server.Working;

/// <summary>An account within a request. Each subject adds what it keeps of a player: <c>player.Purse</c>, <c>player.Cues</c>.</summary>
public readonly record struct Player(Work Work, long Serial)
{
    public T Get<T>() where T : PlayerPart, new() => Work.Get<T>(Serial);

    /// <summary>Reaches the player if he is here.</summary>
    public void Tell(Response message) => Work.Tell(Serial, message);
}

// Dormant until the game has to react to certain moments of an animation clip.
namespace Felthaven.Game.Dormant;

/// <summary>
/// Passes on the texts that an animation clip sends at certain moments:
/// <c>new ClipPlayer { Clips = [opening], WhenTold = relay.ReceiveEvent }</c>
/// </summary>
public sealed class ReceiveAnimationEvent : Component
{
    /// <summary>The only handler: setting another one replaces it.</summary>
    public Action<string>? OnEventMessage { get; set; }

    public void ReceiveEvent(string message)
    {
        OnEventMessage?.Invoke(message);
        LogFile.Write("Message -> " + message);
    }
}

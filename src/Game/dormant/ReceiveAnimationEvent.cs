// Dormant until a clip has to tell at which moment it is.
namespace Felthaven.Game.Dormant;

/// <summary>
/// Hands the texts of a clip to whoever made the object:
/// <c>new ClipPlayer { Clips = [opening], WhenTold = relay.ReceiveEvent }</c>
/// </summary>
public sealed class ReceiveAnimationEvent : Component
{
    /// <summary>One handler; whoever sets it replaces the former.</summary>
    public Action<string>? OnEventMessage { get; set; }

    public void ReceiveEvent(string message)
    {
        OnEventMessage?.Invoke(message);
        LogFile.Write("Message -> " + message);
    }
}

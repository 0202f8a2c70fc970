namespace Felthaven.Game.Net.Session;

/// <summary>The connection to the game's server.</summary>
public sealed partial class NetworkSession : MonoSingleton<NetworkSession>, IRequestSender
{
    /// <summary>Tells the server why the game goes to the background: 1 while the machine asks the player something.</summary>
    public int InApp_enterBackgroundParam { get; set; }

    /// <summary>The session was set up, connected or not; the player's cue and characters then count.</summary>
    public static bool isActivated => Verify && Instant.IsReady;

    /// <summary>A line to the server stands.</summary>
    public static bool isConnected => false;

    /// <summary>Tells of each answer by its type.</summary>
    public NetworkEvent NetworkEvent { get; } = new();

    public void Initialize() => Ready();

    /// <summary>Without a connection nothing leaves, and nobody waits for an answer.</summary>
    public void Send(Request request)
    {
        if (!isConnected) return;
        LogFile.Write($"Send Packet : {request.Id}");
    }
}

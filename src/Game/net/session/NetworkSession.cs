using Felthaven.Game.App;

namespace Felthaven.Game.Net.Session;

/// <summary>The connection to the game's server.</summary>
public sealed class NetworkSession : MonoSingleton<NetworkSession>
{
    /// <summary>Tells the server why the game goes to the background: 1 while the machine asks the player something.</summary>
    public int InApp_enterBackgroundParam { get; set; }

    public void Initialize() => Ready();
}

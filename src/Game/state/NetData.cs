using Felthaven.Game.App;

namespace Felthaven.Game.State;

/// <summary>What the game knows of the signed-in player.</summary>
public sealed partial class NetData : MonoSingleton<NetData>
{
    public void Initialize() => Ready();
}

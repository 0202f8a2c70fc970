namespace Felthaven.Game.App.Device;

/// <summary>The phone's games service with its achievements; a desktop has none.</summary>
public sealed class GooglePlay : MonoSingleton<GooglePlay>
{
    public void Initialize() { }
}

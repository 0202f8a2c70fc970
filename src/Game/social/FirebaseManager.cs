namespace Felthaven.Game.Social;

/// <summary>Statistics of how the game is used; a desktop gathers none.</summary>
public sealed class FirebaseManager : ScriptSingleton<FirebaseManager>
{
    public void Initialize() { }
}

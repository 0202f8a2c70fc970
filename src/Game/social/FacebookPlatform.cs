using Felthaven.Game.App;

namespace Felthaven.Game.Social;

/// <summary>The social network. A desktop has no part of it, so nobody is ever signed in there.</summary>
public sealed class FacebookPlatform : MonoSingleton<FacebookPlatform>
{
    public bool IsLoggedIn => false;

    public void Initialize() { }
}

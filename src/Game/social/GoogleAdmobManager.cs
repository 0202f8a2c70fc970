namespace Felthaven.Game.Social;

/// <summary>Advertisements between games; none are shown on a desktop.</summary>
public sealed class GoogleAdmobManager : ScriptSingleton<GoogleAdmobManager>
{
    public void Initialize() { }
}

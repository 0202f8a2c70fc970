namespace Felthaven.Game.Social;

/// <summary>Advertisements that are watched for a reward; none are shown on a desktop.</summary>
public sealed class ViewAdsManager : MonoSingleton<ViewAdsManager>
{
    public void Initialize() { }
}

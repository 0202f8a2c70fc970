namespace Felthaven.Game.Shop;

/// <summary>Sales for a limited time.</summary>
public sealed class GoodsSaleManager : MonoSingleton<GoodsSaleManager>
{
    protected override void OnCreated() => Ready();
}

namespace Felthaven.Game.Shop;

/// <summary>What the shop sells. Empty as long as no tables are loaded.</summary>
public sealed class ShopProducts : ScriptSingleton<ShopProducts>
{
    public void Initialize() { }
}

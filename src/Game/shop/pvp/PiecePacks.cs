namespace Felthaven.Game.Shop.Pvp;

/// <summary>How many packs of pieces the next whole cue needs.</summary>
public static class PiecePacks
{
    /// <param name="needed">Pieces of a whole cue.</param>
    /// <param name="owned">Those that the player has; they may be enough for a cue already, and this is about one more.</param>
    /// <param name="perPack">Above 0.</param>
    /// <param name="price">Of a pack, above 0.</param>
    /// <param name="coins">No more packs than they pay for.</param>
    public static int For(int needed, int owned, int perPack, int price, long coins)
    {
        int missing = needed - (owned % needed);
        return (int)Math.Min((missing + perPack - 1) / perPack, coins / price);
    }
}

namespace Felthaven.Game.Shop.Pvp;

/// <summary>How many packs of pieces to buy for the next whole cue.</summary>
public static class PiecePacks
{
    /// <param name="needed">How many pieces make a cue.</param>
    /// <param name="owned">Pieces that the player has. If they are enough for a cue already, the packs are for another one.</param>
    /// <param name="perPack">Pieces in a pack, above 0.</param>
    /// <param name="price">Of a pack, above 0.</param>
    /// <param name="coins">The player's coins: the result is never more than they can pay for.</param>
    public static int For(int needed, int owned, int perPack, int price, long coins)
    {
        int missing = needed - (owned % needed);
        return (int)Math.Min((missing + perPack - 1) / perPack, coins / price);
    }
}

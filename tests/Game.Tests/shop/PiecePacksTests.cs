/*
 * Tests the offer of packs: 42 of 50 pieces leave 8, so 2 packs of 5, while 39 coins at 10 each
 * buy only 3.
 */
using Felthaven.Game.Shop.Pvp;

namespace Felthaven.Game.Tests.Shop;

public sealed class PiecePacksTests
{
    [Theory]
    [InlineData(50, 42, 5, 100, 2)]
    [InlineData(50, 50, 5, 100, 10)]
    [InlineData(50, 0, 5, 39, 3)]
    public void Only_as_many_packs_are_offered_as_the_next_cue_needs_and_the_coins_allow(
        int needed, int owned, int perPack, long coins, int packs) =>
            Assert.Equal(packs, PiecePacks.For(needed, owned, perPack, price: 10, coins));
}

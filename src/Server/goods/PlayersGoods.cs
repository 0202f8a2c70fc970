/*
 * Gives short names to the parts that hold a player's goods.
 */
namespace Felthaven.Server.Goods;

public static class PlayersGoods
{
    extension(Player player)
    {
        public Materials Materials => player.Get<Materials>();

        public Boxes Boxes => player.Get<Boxes>();
    }
}

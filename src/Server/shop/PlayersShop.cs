/*
 * Lets other code reach a player's purchases as player.Customer.
 */
namespace Felthaven.Server.Shop;

public static class PlayersShop
{
    extension(Player player)
    {
        public Customer Customer => player.Get<Customer>();
    }
}

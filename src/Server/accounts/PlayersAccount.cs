/*
 * Gives each Player an Account property that looks its Account up through Get.
 */
namespace Felthaven.Server.Accounts;

public static class PlayersAccount
{
    extension(Player player)
    {
        public Account Account => player.Get<Account>();
    }
}

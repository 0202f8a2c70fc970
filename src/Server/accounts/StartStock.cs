/*
 * Runs one list of commands for each new account, and another when a command asks for it.
 */
namespace Felthaven.Server.Accounts;

/// <summary>What players start with: lists of commands beside this file.</summary>
static class StartStock
{
    const string NewPlayer = "new player";
    const string FullAccount = "full account";

    /// <summary>
    /// Read once per process, so an edited list counts only after a restart.
    /// </summary>
    static readonly string[] newPlayer = CommandFile.Read(NewPlayer), fullAccount = CommandFile.Read(FullAccount);

    public static void GiveTo(Player player) => CommandFile.Run(player, newPlayer);

    [Command("gives some of everything, to try all menus with")]
    public static void Fill(RequestContext _, Player player) => CommandFile.Run(player, fullAccount);
}

namespace Felthaven.Server.Accounts;

/// <summary>
/// Whether new players count as having seen the tutorials. A command sets that for developers who want to look at something else.
/// </summary>
public sealed class Newcomers : TransientEntity
{
    const int Tutorial = 1, SlotTutorial = 4;

    public bool KnowTheGame { get; set; }

    [Command("whether new players skip the tutorials")]
    public static void Experienced(RequestContext context, bool isSo = true) => context.Get<Newcomers>().KnowTheGame = isSo;

    /// <summary>Marks the tutorials as seen, if a command has asked for that.</summary>
    public static void Welcome(Player player)
    {
        if (player.Context.Get<Newcomers>().KnowTheGame) player.Account.EventMask |= 1 << Tutorial | 1 << SlotTutorial;
    }
}

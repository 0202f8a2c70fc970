namespace Felthaven.Server.Accounts;

/// <summary>What new players know already. Whoever tests or looks at something else doesn't want to be led there by the tutorial.</summary>
public sealed class Newcomers : Passing
{
    const int Tutorial = 1, SlotTutorial = 4;

    public bool KnowTheGame { get; set; }

    [Order("new players have seen the tutorials already, or haven't")]
    public static void Experienced(Work work, bool isSo = true) => work.Get<Newcomers>().KnowTheGame = isSo;

    /// <summary>Marks what they have seen.</summary>
    public static void Welcome(Player player)
    {
        if (player.Work.Get<Newcomers>().KnowTheGame) player.Account.EventMask |= 1 << Tutorial | 1 << SlotTutorial;
    }
}

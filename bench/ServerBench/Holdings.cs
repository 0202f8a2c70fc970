/*
 * Records what one guest owns as display texts, so that a snapshot from before an action can be
 * compared with one from after it. The constructor fills a dictionary inside the server's Do, with
 * a key of its own for each money, cue, piece and material. Unlike and Only then read these texts
 * without asking the server again.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Cues;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;

namespace Felthaven.ServerBench;

/// <summary>A guest's money, cues, pieces and materials at one moment.</summary>
sealed class Holdings
{
    readonly Dictionary<string, string> things = [];

    public Holdings(House house, Guest guest, Screens screens) => house.Server.Do(context =>
    {
        var player = context.PlayerOf(guest.Serial);
        Purse purse = player.Purse;
        Note(ServerMoneyType.Gold, purse.Gold);
        Note(ServerMoneyType.Diamond, purse.Diamonds);
        Note(ServerMoneyType.Crystal, purse.Crystals);
        Note(ServerMoneyType.BattleCoin, purse.PvpCoins);
        // Slot coin 0 is noted as Bronze and coin 1 as the money type after it, so the array must
        // keep the enum's order.
        for (int coin = 0; coin < purse.SlotCoins.Length; coin++) Note(ServerMoneyType.Bronze + coin, purse.SlotCoins[coin]);
        foreach (Cue cue in player.Cues.All)
            things[$"{cue.Serial}"] = $"{screens.Cue(cue.Index, cue.Grade, cue.Level, cue.Parts)}{(cue.Ends == 0 ? "" : " for a time")}";
        foreach (ItemStack stack in player.CuePieces.All)
            things[$"pieces {stack.Index}"] = $"{stack.Amount} x {screens.Text($"{context.Row<BS_CUE_PIECE>(stack.Index).piece_Name}")}";
        foreach (ItemStack stack in player.Materials.All)
            things[$"material {stack.Index}"] = $"{stack.Amount} {screens.Text($"{context.Row<BS_MATERIAL>(stack.Index).Material_Name}")}";

        void Note(ServerMoneyType money, long amount) => things[$"{money}"] = $"{Screens.Amount(amount)} {screens.MoneyOf(money)}";
    });

    /// <summary>Lists what the other holdings lack, or have in another amount or state.</summary>
    public string Unlike(Holdings other)
    {
        // This looks one way only: a cue just bought is missing from the older holdings, so only
        // the newer ones list it. Callers compare both ways.
        string told = string.Join(
            ", ", things.Where(thing => other.things.GetValueOrDefault(thing.Key) != thing.Value).Select(static thing => thing.Value));
        return told == "" ? "nothing of it" : told;
    }

    /// <summary>
    /// Throws for a money type that the constructor hasn't noted.
    /// </summary>
    public string Only(ServerMoneyType money) => things[$"{money}"];
}

using static Felthaven.Game.Hud.Notices.NotifyMoneyEffectUI;

namespace Felthaven.Game.Hud.Notices;

/// <summary>
/// Shows money on its way to a player or the pot. The receiver's sum changes when the money arrives, the payer's has changed before.
/// </summary>
public sealed partial class NotifyDisplayUI
{
    readonly NotifyMoneyEffectUI moneyEffectUI = new();
    MoneyEffType moneyEffType;
    Player? moneyOf;
    bool emptiesTable;

    /// <summary>Shows that a player is paid by the opponent.</summary>
    /// <param name="serialID">The player who is paid.</param>
    /// <param name="changeMoney">The whole amount, including money from the pot.</param>
    /// <param name="tableMoneyReset">Whether the player has also won the pot, which is empty now.</param>
    public void ShowCushion3TakeMoneyEffect2(long serialID, long changeMoney, bool tableMoneyReset) =>
        Show(MoneyEffType.EffPlayer, serialID, changeMoney, tableMoneyReset);

    /// <summary>Shows that a player pays into the pot.</summary>
    public void ShowCushion3TableMoneyEffect2(long serialID, long changeMoney) =>
        Show(MoneyEffType.EffTable, serialID, changeMoney, empties: false);

    void Show(MoneyEffType type, long serialID, long changeMoney, bool empties)
    {
        // If an earlier payment is still on its way, its new sums are shown now.
        OnMoneyEffectFinish();
        (moneyEffType, moneyOf, emptiesTable) = (type, MatchHelper.GetPlayerFromSerialID(serialID), empties);
        if (changeMoney > 0 && moneyOf != null) moneyEffectUI.Show(type, moneyOf.arrayIndex, changeMoney);
        else OnMoneyEffectFinish();
    }

    void UpdateMoneyEffect()
    {
        if (moneyOf != null && moneyEffectUI.isFinish) OnMoneyEffectFinish();
    }

    void OnMoneyEffectFinish()
    {
        if (moneyOf is not { } player) return;
        moneyOf = null;
        if (moneyEffType == MoneyEffType.EffTable || emptiesTable) InGameWinPrize.Instant?.ShowCushion3TableMoneyUI();
        if (moneyEffType == MoneyEffType.EffPlayer) InGameUI.Instant?.GetPlayerUIComponent(player.arrayIndex).ChangeCushion3Money();
    }
}

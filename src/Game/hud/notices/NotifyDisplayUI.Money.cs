using static Felthaven.Game.Hud.Notices.NotifyMoneyEffectUI;

namespace Felthaven.Game.Hud.Notices;

/// <summary>Money on its way. Who is paid sees the new sum when it has arrived; who pays has seen his before.</summary>
public sealed partial class NotifyDisplayUI
{
    readonly NotifyMoneyEffectUI moneyEffectUI = new();
    MoneyEffType moneyEffType;
    Player? moneyOf;
    bool emptiesTable;

    /// <summary>A player takes money from the other one.</summary>
    /// <param name="serialID">Who gets it.</param>
    /// <param name="changeMoney">All that he gets.</param>
    /// <param name="tableMoneyReset">The pot was part of it, and is empty now.</param>
    public void ShowCushion3TakeMoneyEffect2(long serialID, long changeMoney, bool tableMoneyReset) =>
        Show(MoneyEffType.EffPlayer, serialID, changeMoney, tableMoneyReset);

    /// <summary>A player's money goes into the pot.</summary>
    public void ShowCushion3TableMoneyEffect2(long serialID, long changeMoney) => Show(MoneyEffType.EffTable, serialID, changeMoney, empties: false);

    void Show(MoneyEffType type, long serialID, long changeMoney, bool empties)
    {
        // Panels and pot don't wait for money that another sum has overtaken.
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

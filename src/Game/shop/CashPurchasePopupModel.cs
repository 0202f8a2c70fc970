namespace Felthaven.Game.Shop;

/// <summary>The player's pack that brings diamonds each day.</summary>
public sealed class CashPurchasePopupModel : MenuModel<CashPurchasePopupModel>
{
    public DailyPack Pack { get; private set; } = DailyPack.None;

    public void SetReceiveState(rs_check_attendance message, int index) => Pack = DailyPack.From(message, index);

    public void TakeToday() => Pack = Pack with { ReadyToReceive = 1 };
}

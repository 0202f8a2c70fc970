namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// Keeps a money label at the player's balance. Its plus opens the currency's shop, where there is one.
/// <code>new TitleBar("Ranking") { Money = OwnMoney.Labels(ServerMoneyType.Gold, ServerMoneyType.Diamond) }</code>
/// </summary>
public sealed partial class OwnMoney : Component
{
    ServerMoneyType currency;
    bool wasBusy;

    Action? Shop => currency switch
    {
        ServerMoneyType.Gold => ReferenceManager.ShowCoinShopPopup,
        ServerMoneyType.Diamond => ReferenceManager.ShowCashShopPopup,
        ServerMoneyType.Crystal => ReferenceManager.ShowCrystalShopPopup,
        _ => null,
    };

    public static MoneyLabel Label(ServerMoneyType currency) => new(currency) { With = [new OwnMoney { currency = currency }] };

    public static MoneyLabel[] Labels(params ReadOnlySpan<ServerMoneyType> currencies)
    {
        var labels = new MoneyLabel[currencies.Length];
        for (int i = 0; i < labels.Length; i++) labels[i] = Label(currencies[i]);
        return labels;
    }

    protected override void OnEnabled()
    {
        Listen();
        Count();
        Object.Get<MoneyLabel>()!.More = Shop is { } shop && ReferenceManager.IsHeard(shop) ? shop : null;
    }

    /// <summary>Updates the label during a count, and once more afterwards, for the last step.</summary>
    protected override void OnFrame()
    {
        bool busy = GlobalProfileInfo.Instant.IsBusy;
        if (busy || wasBusy) Count();
        wasBusy = busy;
    }

    protected override void OnDestroyed() => StopListening();

    [Hears(nameof(ReferenceManager.UserUpdateData))]
    void Count() => Object.Get<MoneyLabel>()!.Amount = GlobalProfileInfo.Instant.Shown(currency);
}

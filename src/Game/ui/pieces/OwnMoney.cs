namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// Keeps a money label at what the player has. Its plus leads to the shop for it.
/// <code>new TitleBar("Ranking") { Money = OwnMoney.Labels(ServerMoneyType.Gold, ServerMoneyType.Diamond) }</code>
/// </summary>
public sealed partial class OwnMoney : Component
{
    ServerMoneyType currency;

    public static MoneyLabel Label(ServerMoneyType currency) => new(currency)
    {
        With = [new OwnMoney { currency = currency }],
        More = currency switch
        {
            ServerMoneyType.Gold => ReferenceManager.ShowCoinShopPopup,
            ServerMoneyType.Diamond => ReferenceManager.ShowCashShopPopup,
            ServerMoneyType.Crystal => ReferenceManager.ShowCrystalShopPopup,
            _ => null,
        },
    };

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
    }

    protected override void OnDestroyed() => StopListening();

    [Hears(nameof(ReferenceManager.UserUpdateData))]
    void Count() => Object.Get<MoneyLabel>()!.Amount = NetData.Instant.AccountProfile.money.Of(currency);
}

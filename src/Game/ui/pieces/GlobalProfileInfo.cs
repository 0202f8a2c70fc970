namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// What the player's money labels show while a gift flies to them: first the old balance, then a count up to the new one.
/// Call <see cref="HoldMoneyUpdate"/> before the coins fly, <see cref="ReceivedMoney"/> with the amount, and <see cref="StartUpdateMoney"/>
/// when the last coin has landed. Where each prize is added as it lands, <see cref="SetTemp"/> holds a label, and
/// <see cref="ForceUpdateUserMoney"/> releases it.
/// </summary>
public sealed class GlobalProfileInfo : MenuModel<GlobalProfileInfo>
{
    const double TimeOfGift = 0.5;

    readonly Dictionary<ServerMoneyType, long> held = [];
    long receivedCoins, receivedCash;
    double begin, length;

    /// <summary>Whether a label may differ from the real balance at the moment.</summary>
    public bool IsBusy => held.Count > 0 || Clock.Game - begin < length;

    /// <summary>Whether the gold label still shows the balance from before a gift.</summary>
    public bool IsGoldHeld => held.ContainsKey(ServerMoneyType.Gold);

    public void HoldMoneyUpdate()
    {
        SetTemp(ServerMoneyType.Gold, Shown(ServerMoneyType.Gold));
        SetTemp(ServerMoneyType.Diamond, Shown(ServerMoneyType.Diamond));
    }

    /// <summary>From now on the label of this currency shows this amount, whatever the player has.</summary>
    public void SetTemp(ServerMoneyType currency, long amount) => held[currency] = amount;

    /// <summary>
    /// Adds a prize that has reached its label. A label that isn't held shows the whole balance, which includes the prize already.
    /// </summary>
    public void AddTemp(ServerMoneyType currency, long amount)
    {
        if (held.TryGetValue(currency, out long before)) held[currency] = before + amount;
    }

    /// <summary>Shows the real balance at once, without counting up.</summary>
    public void ForceUpdateUserMoney()
    {
        held.Clear();
        length = receivedCoins = receivedCash = 0;
    }

    public void ReceivedMoney(long coins, long cash)
    {
        ForgetCounted();
        receivedCoins += coins;
        receivedCash += cash;
    }

    /// <summary>Starts the count up to the new balance. A gift that comes during a count makes it longer.</summary>
    public void StartUpdateMoney()
    {
        ForgetCounted();
        if (length == 0) begin = Clock.Game;
        length += TimeOfGift;
        held.Remove(ServerMoneyType.Gold);
        held.Remove(ServerMoneyType.Diamond);
    }

    public long Shown(ServerMoneyType currency)
    {
        if (held.TryGetValue(currency, out long amount)) return amount;
        long balance = UIDefine.GetProfileMoneyAmount(currency);
        return currency switch
        {
            ServerMoneyType.Gold => Counted(balance, receivedCoins),
            ServerMoneyType.Diamond => Counted(balance, receivedCash),
            _ => balance,
        };
    }

    long Counted(long balance, long received)
    {
        double time = Clock.Game - begin;
        return time >= length ? balance : balance - received + (long)(received * Math.Sin(time / length * Math.PI / 2));
    }

    void ForgetCounted()
    {
        if (length == 0 || Clock.Game - begin < length) return;
        length = receivedCoins = receivedCash = 0;
    }
}

namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// What the player's money labels show while a gift flies to them: they wait for it, then count up. Whoever lets coins fly holds
/// the labels first, tells what has come, and starts the count when the last coin is there. Where every prize is added as it lands,
/// <see cref="SetTemp"/> holds a label, and <see cref="ForceUpdateUserMoney"/> ends it.
/// </summary>
public sealed class GlobalProfileInfo : MenuModel<GlobalProfileInfo>
{
    const double TimeOfGift = 0.5;

    readonly Dictionary<ServerMoneyType, long> held = [];
    long receivedCoins, receivedCash;
    double begin, length;

    /// <summary>The labels show something else than the balance.</summary>
    public bool IsBusy => held.Count > 0 || Clock.Game - begin < length;

    public void HoldMoneyUpdate()
    {
        SetTemp(ServerMoneyType.Gold, Shown(ServerMoneyType.Gold));
        SetTemp(ServerMoneyType.Diamond, Shown(ServerMoneyType.Diamond));
    }

    /// <summary>From now on the labels show this, whatever the player has.</summary>
    public void SetTemp(ServerMoneyType currency, long amount) => held[currency] = amount;

    /// <summary>A prize has reached its label. One that isn't held any more shows all that the player has, with this prize.</summary>
    public void AddTemp(ServerMoneyType currency, long amount)
    {
        if (held.TryGetValue(currency, out long before)) held[currency] = before + amount;
    }

    /// <summary>Back to what the player has, without a count.</summary>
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

    /// <summary>A gift that comes during a count makes it longer.</summary>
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

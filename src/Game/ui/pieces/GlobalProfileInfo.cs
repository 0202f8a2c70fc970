namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// What the player's money labels show while a gift flies to them: they wait for it, then count up. Whoever lets coins fly holds
/// the labels first, tells what has come, and starts the count when the last coin is there.
/// </summary>
public sealed class GlobalProfileInfo : MenuModel<GlobalProfileInfo>
{
    const double TimeOfGift = 0.5;

    long heldCoins, heldCash, receivedCoins, receivedCash;
    double begin, length;
    bool held;

    /// <summary>The labels show something else than the balance.</summary>
    public bool IsBusy => held || Clock.Game - begin < length;

    static ProfileMoney Money => NetData.Instant.AccountProfile.money;

    public void HoldMoneyUpdate() => (held, heldCoins, heldCash) = (true, Shown(ServerMoneyType.Gold), Shown(ServerMoneyType.Diamond));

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
        held = false;
    }

    public long Shown(ServerMoneyType currency) => currency switch
    {
        ServerMoneyType.Gold => held ? heldCoins : Counted(Money.Of(currency), receivedCoins),
        ServerMoneyType.Diamond => held ? heldCash : Counted(Money.Of(currency), receivedCash),
        _ => Money.Of(currency),
    };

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

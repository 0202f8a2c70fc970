/*
 * Tests how the money labels follow the account's balance when money arrives, is held back or is
 * counted up. The constructor sets 123,455,789 coins and 80 diamonds and shows both labels. A test
 * holds or prepares the display through Counter, books income with Receive, lets time run and
 * compares with Reads.
 */
using System.Globalization;

namespace Felthaven.Game.Tests.Ui.Pieces;

public sealed class OwnMoneyTests : GameTest
{
    readonly MoneyLabel coins = OwnMoney.Label(ServerMoneyType.Gold), diamonds = OwnMoney.Label(ServerMoneyType.Diamond);

    public OwnMoneyTests()
    {
        GameStart.SetUp();
        Money.Coin = 123_455_789;
        Money.Cash = 80;
        InterfaceRoot root = InterfaceRoot.WithCamera("Counters");
        root.Children = [new Panel { Children = [coins, diamonds] }];
        Stage.Add(root);
        Run(0.1);
    }

    static ProfileMoney Money => NetData.Instant.AccountProfile.money;

    static GlobalProfileInfo Counter => GlobalProfileInfo.Instant;

    [Fact]
    public void A_gift_waits_for_its_coins_and_then_counts_up_to_the_exact_balance()
    {
        Counter.HoldMoneyUpdate();
        Receive(1000, 20);
        Run(1);
        Reads(123_455_789, 80);
        Counter.StartUpdateMoney();
        Run(0.24);
        // Between 611 and 711 of the 1000 coins have been added after 0.24 s; by 0.54 s the count
        // has ended.
        Assert.InRange(coins.Amount, 123_456_400, 123_456_500);
        Run(0.3);
        Reads(123_456_789, 100);
    }

    [Fact]
    public void Two_gifts_at_once_take_twice_the_time()
    {
        Counter.HoldMoneyUpdate();
        Receive(1000, 0);
        Counter.StartUpdateMoney();
        Counter.StartUpdateMoney();
        Run(0.9);
        // The second start makes the count longer: at 0.9 s up to 89 coins are still missing, and
        // by 1.1 s none.
        Assert.InRange(coins.Amount, 123_456_700, 123_456_788);
        Run(0.2);
        Reads(123_456_789, 80);
    }

    [Fact]
    public void Prizes_are_added_as_they_land_and_end_at_the_balance()
    {
        Counter.SetTemp(ServerMoneyType.Gold, 500);
        Receive(1000, 20);
        Counter.AddTemp(ServerMoneyType.Gold, 300);
        Counter.AddTemp(ServerMoneyType.Gold, 100);
        Counter.AddTemp(ServerMoneyType.Diamond, 5);
        Run(1);
        // Diamonds aren't held back, so their whole balance is shown already.
        Reads(900, 100);
        Counter.ForceUpdateUserMoney();
        Run(0.1);
        Reads(123_456_789, 100);
    }

    static void Receive(int coins, int cash)
    {
        // The balance must be new before the listeners are told, as they may read it.
        Money.Coin += coins;
        Money.Cash += cash;
        ReferenceManager.ReceivedUserUpdateData();
        Counter.ReceivedMoney(coins, cash);
    }

    void Reads(long coinsNow, long diamondsNow)
    {
        Assert.Equal((coinsNow, diamondsNow), (coins.Amount, diamonds.Amount));
        Assert.Equal(AmountText.ConvertNumberText(coinsNow, isConvert: false), coins.Label.Text);
    }
}

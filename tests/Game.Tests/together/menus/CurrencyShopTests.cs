/*
 * Checks the gold and diamond shops of a player whose machine has no store, in the lobby and
 * during a match, and what happens when diamonds run out in a mission. The shop "gold" or
 * "diamonds" decides both which pop-up Open shows and which balance Owned reads, so the tests
 * share one body. PressAll goes through the price buttons and expects the same message at each.
 */
using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>A new player wants to buy money. The server may sell some, but the player's machine has no store.</summary>
public sealed class CurrencyShopTests : TogetherTest
{
    const string NothingForMoney = Say.NothingIsSoldForMoneyHere, Ok = Say.Ok;

    [Theory]
    [InlineData("gold", 130001, 7)]
    [InlineData("diamonds", 120001, 7)]
    public void Every_price_button_says_that_nothing_is_sold_for_money_here(string shop, int first, int prices)
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("openstore on");
        Run(0.2);
        anna.Do(Open, shop);
        Run(0.5);
        PressAll(anna, first, prices);
    }

    [Theory]
    [InlineData("gold", 130001, 3000)]
    [InlineData("diamonds", 120001, 30)]
    public void A_daily_pack_pays_once_a_day(string shop, int pack, int part)
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"dailypack {anna.Ask(Seat.Account)} {pack}");
        long before = anna.Ask(Owned, shop);
        anna.Do(Open, shop);
        Run(0.5);
        // The expected balance is the same in both rounds: with 3000 gold it is before + 3000
        // after the first press and still that after the second, so the pack can't pay twice.
        for (int press = 0; press < 2; press++)
        {
            anna.Do(Press, "Buy daily pack");
            Run(1);
            Assert.Equal(before + part, anna.Ask(Owned, shop));
            anna.Do(CloseReward);
            Run(0.5);
        }
    }

    static void CloseReward()
    {
        // Does nothing when there is no Ok button, since the second press on the pack may bring no
        // reward to close.
        if (Seat.Reads(Ok)) Seat.Press(Ok);
    }

    static long Owned(string shop) =>
        shop == "gold" ? NetData.Instant.AccountProfile.money.Coin : NetData.Instant.AccountProfile.money.Cash;

    [Theory]
    [InlineData("gold", 130001)]
    [InlineData("diamonds", 120001)]
    public void Nothing_is_sold_for_money_during_a_match_either(string shop, int first)
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("openstore on");
        anna.Do(Seat.EnterRoom, 1101);
        Until("she plays", () => anna.Ask(Seat.IsAiming), seconds: 60);
        anna.Do(Open, shop);
        Run(0.5);
        PressAll(anna, first, 2);
    }

    [Fact]
    public void A_player_without_diamonds_for_more_tries_reads_where_to_find_some_and_is_asked_again()
    {
        const string MoreTries = Say.TryAgain, GiveUp = Say.GiveUp, Sources = Say.WhereToFindDiamonds;
        Client anna = EnterLobby("Anna");
        Server.RunCommand("money all diamond -30");
        anna.Do(PlayStage);
        // The condition also plays: HasLost strikes whenever it can, so waiting is what uses up
        // her tries.
        Until("no try is left", () => HasLost(anna, GiveUp), seconds: 120);
        anna.Do(Seat.Press, MoreTries);
        Until("she reads where diamonds are found", () => anna.Ask(Seat.Reads, Sources));
        Run(0.5);
        // The question has to be gone while she reads about diamonds; otherwise finding it after
        // Close wouldn't show that she is asked again.
        Assert.False(anna.Ask(Seat.Reads, GiveUp));
        anna.Do(Press, "Close");
        Until("she is asked again", () => anna.Ask(Seat.Reads, GiveUp));
    }

    static bool HasLost(Client player, string question)
    {
        // Has a side effect on purpose of the wait that calls it: each call pulls the bar if a
        // strike is possible, then looks for the question.
        if (player.Ask(Seat.CanStrike)) player.Do(Seat.PullTheBar, 120f);
        return player.Ask(Seat.Reads, question);
    }

    static void PlayStage()
    {
        BS_MISSIONSTAGE row = TableUtil.missionStageTable(1, 1)!;
        StageEntry.Play(row, MissionStageData.Create(row)!.GameMode);
    }

    void PressAll(Client anna, int first, int prices)
    {
        for (int row = first; row < first + prices; row++)
        {
            // The first row is the daily pack, whose button has a name of its own. From 130001
            // with 7 prices the presses are "Buy daily pack", then "Buy 130002" to "Buy 130007".
            anna.Do(Press, row == first ? "Buy daily pack" : $"Buy {row}");
            Until("she reads what to do", () => anna.Ask(Seat.Reads, NothingForMoney), seconds: 1);
            anna.Do(Seat.Press, Ok);
            Run(0.5);
            Assert.True(anna.Ask(Seat.IsPlaying));
        }
    }

    static void Open(string shop)
    {
        if (shop == "gold") ReferenceManager.ShowCoinShopPopup();
        else ReferenceManager.ShowCashShopPopup();
    }

    static void Press(string name) => Seat.Hand.Press(name);
}

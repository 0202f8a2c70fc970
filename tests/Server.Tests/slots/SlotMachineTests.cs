/*
 * Checks the slot machines by bookkeeping: what a player owns before, plus what the messages
 * promise, minus the price, must be what she owns afterwards. Stock reads the real possessions
 * from the server, Book adds up the promised changes under the same keys, and Worth turns an
 * outcome into Gold so that the average can be held against the odds in the tables. Money kinds
 * and character indexes share one dictionary, so their numbers must not overlap. The other tests
 * cover missing coins, the free spins and wins set by a command.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Characters;
using Felthaven.Server.Money;

namespace Felthaven.Server.Tests.Slots;

/// <summary>What spins cost and bring.</summary>
public sealed class SlotMachineTests : ServerTest
{
    const int CoinsShort = 3, Single = 0, Ten = 1;
    const int Diamond = 1, RoseGold = 3, Silver = 4, Bronze = 5;

    /// <summary>What one piece of a character is worth in Gold, by the character's grade.</summary>
    static readonly int[] pieces = [0, 120, 250, 700, 1600];

    [Theory, InlineData(Diamond), InlineData(RoseGold), InlineData(Silver), InlineData(Bronze)]
    public void Spins_pay_what_they_show_and_as_much_as_the_odds_promise(int index)
    {
        const int Rounds = 300;
        BS_SLOT_TABLE machine = Data.Tables.FindData<BS_SLOT_TABLE>(index)!;
        // A machine names a group of outcomes for its ten spins, and just the rows of this group
        // can come up and count for the odds.
        BS_SLOTGATCHA_TABLE[] outcomes =
            [.. Data.Tables.Rows<BS_SLOTGATCHA_TABLE>().Where(row => row.Result_Group == machine.spin10_Reward)];
        TestGame anna = SignIn("Anna's computer");
        foreach (string kind in new[] { "bronze", "silver", "rosegold", "diamond", "gold" })
            Server.RunCommand($"money {anna.Serial} {kind} 2000000");
        // Uses up the free spins, or the first round on RoseGold would cost nothing and the books
        // would be wrong. Event 4 is the bit 1 << 4 = 16 that the test of the free spins looks
        // for.
        Server.RunCommand($"seen {anna.Serial} 4");
        // Gives her all characters. One that still waits for others would keep all its pieces, and none would become money.
        foreach (BS_CHAR_GLOBAL one in Data.Tables.Rows<BS_CHAR_GLOBAL>()) Server.RunCommand($"character {anna.Serial} {one.index} 1 0");
        Dictionary<int, long> before = Stock(anna), paid = [];
        // A Rate of 100,000 is certainty. An outcome with Rate 5000 that is worth 2000 Gold adds
        // 0.05 * 2000 = 100 for each of the 3000 spins.
        double worth = 0, expected = 10.0 * Rounds * outcomes.Sum(row => row.Rate / 100_000.0 * Worth(row));
        for (int round = 0; round < Rounds; round++)
        {
            List<Message> heard = anna.Ask(new rq_run_slotmachine { machineIndex = index, runType = Ten });
            rs_run_slotmachine spins = Assert.Single(heard.OfType<rs_run_slotmachine>());
            Assert.Equal(10, spins.slotResult.Count);
            worth += spins.slotResult.Sum(outcome => Worth(Data.Tables.FindData<BS_SLOTGATCHA_TABLE>(outcome)!));
            for (int i = 0; i < spins.rewardItemType.Count; i++)
                Book(paid, spins.rewardItemType[i], spins.rewardItemIndex[i], spins.rewardItemParam1[i], spins.rewardItemParam2[i]);
            // Rewards that come beside the spins also change the stock, so they are booked, but
            // they don't count towards the odds.
            foreach (rs_reward_item_list bonus in heard.OfType<rs_reward_item_list>())
                for (int i = 0; i < bonus.itemType.Count; i++)
                    Book(paid, bonus.itemType[i], bonus.itemIndex[i], bonus.param1[i], bonus.param2[i]);
        }

        // The price is booked as a negative gain, the coins and the Gold of ten spins each.
        Book(paid, 0, (int)machine.need_Coin_Type, -Rounds * machine.spin10_Coin_Value, 0);
        Book(paid, 0, (int)ServerMoneyType.Gold, -Rounds * machine.spin10_Need_Gold, 0);
        // Stock counts a character's levels as pieces too, so level 10 is worth 10 * Peice_Count.
        // With a Peice_Count of 50, 30 more than 500 leave the character at 500, and 30 *
        // Reward_Value is booked as money instead.
        foreach (BS_CHAR_GLOBAL one in Data.Tables.Rows<BS_CHAR_GLOBAL>())
        {
            // Pieces above the last level have become money.
            long above = before[one.index] + paid.GetValueOrDefault(one.index) - (10 * one.Peice_Count);
            if (above <= 0) continue;
            paid[one.index] -= above;
            Book(paid, 0, one.Reward_Type, (int)above * one.Reward_Value, 0);
        }

        // The thing stands on both sides of the comparison so that a failure tells which money or
        // character is wrong.
        foreach ((int thing, long amount) in Stock(anna))
            Assert.Equal((thing, before[thing] + paid.GetValueOrDefault(thing)), (thing, amount));
        // Chance remains in 3000 spins, so the average may be up to 15 % off.
        Assert.InRange(worth / expected, 0.85, 1.15);
    }

    [Fact]
    public void A_player_without_enough_coins_or_Gold_gets_nothing_and_pays_nothing()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.RunCommand($"seen {anna.Serial} 4");
        Assert.Equal(CoinsShort, Spin(anna, RoseGold, Single).result);
        Server.RunCommand($"money {anna.Serial} rosegold 10");
        // Takes the Gold she began with. Now she has the ten coins but not the Gold that ten spins
        // cost as well, and the refusal must leave the coins alone.
        Server.RunCommand($"money {anna.Serial} gold -3000");
        Assert.Equal(CoinsShort, Spin(anna, RoseGold, Ten).result);
        Assert.Equal(10, Stock(anna)[(int)ServerMoneyType.RoseGold]);
        // Spins twice, once for each half of the pair, so 10 coins become 8. Single spins work
        // without Gold.
        Assert.Equal((0, 1), (Spin(anna, RoseGold, Single).result, Spin(anna, RoseGold, Single).slotResult.Count));
        Assert.Equal(8, Stock(anna)[(int)ServerMoneyType.RoseGold]);
    }

    [Fact]
    public void The_first_ten_spins_are_free_once()
    {
        TestGame anna = SignIn("Anna's computer");
        // Diamond is refused first, which shows that the gift belongs to RoseGold and isn't lost
        // by trying elsewhere.
        Assert.Equal(CoinsShort, Spin(anna, Diamond, Ten).result);
        List<Message> heard = anna.Ask(new rq_run_slotmachine { machineIndex = RoseGold, runType = Ten });
        Assert.Equal(10, heard.OfType<rs_run_slotmachine>().Single().slotResult.Count);
        Assert.Equal(16, heard.OfType<rs_set_event>().Single().eventMask & 16);
        Assert.Equal(CoinsShort, Spin(anna, RoseGold, Ten).result);
    }

    [Theory, InlineData("halfline", 0), InlineData("big", 11), InlineData("mega", 12), InlineData("ultra", 13), InlineData("jackpot", 31)]
    public void Any_win_can_be_set_by_a_command(string kind, int tree)
    {
        TestGame anna = SignIn("Anna's computer");
        // Just enough for one spin.
        Server.RunCommand($"money {anna.Serial} rosegold 1");
        Server.RunCommand($"nextspin {anna.Serial} {kind}");
        Assert.Equal(tree, (int)Data.Tables.FindData<BS_SLOTGATCHA_TABLE>(Spin(anna, RoseGold, Single).slotResult[0])!.Tree_Id);
    }

    static rs_run_slotmachine Spin(TestGame game, int machine, int type) =>
        game.Ask<rs_run_slotmachine>(new rq_run_slotmachine { machineIndex = machine, runType = type });

    /// <summary>The player's money by its kind, and pieces by their character.</summary>
    Dictionary<int, long> Stock(TestGame game)
    {
        Dictionary<int, long> stock = [];
        // Do has finished when it returns, so the dictionary is full by then.
        Server.Do(context =>
        {
            var player = context.PlayerOf(game.Serial);
            Purse purse = player.Purse;
            stock[(int)ServerMoneyType.Gold] = purse.Gold;
            stock[(int)ServerMoneyType.Diamond] = purse.Diamonds;
            stock[(int)ServerMoneyType.Crystal] = purse.Crystals;
            // SlotCoins holds the coins in the order of ServerMoneyType, beginning with Bronze:
            // place 0 goes under Bronze, place 1 under the kind after it.
            for (int coin = 0; coin < purse.SlotCoins.Length; coin++) stock[(int)ServerMoneyType.Bronze + coin] = purse.SlotCoins[coin];
            foreach (BS_CHAR_GLOBAL row in Data.Tables.Rows<BS_CHAR_GLOBAL>())
                stock[row.index] = (player.Characters.Of(row.index).Level * row.Peice_Count) + player.Characters.Of(row.index).Pieces;
        });
        return stock;
    }

    /// <summary>
    /// Type 0 is money and has its amount in the first parameter. Other types, such as pieces, have
    /// it in the second.
    /// </summary>
    static void Book(Dictionary<int, long> paid, int type, int index, int first, int second) =>
        paid[index] = paid.GetValueOrDefault(index) + (type == 0 ? first : second);

    /// <summary>What an outcome is worth in Gold.</summary>
    static int Worth(BS_SLOTGATCHA_TABLE row) =>
        row.Reward_Value1_1 + OfMoney(row.Reward_Index2, row.Reward_Value2_1)
        + (row.Reward_Type3 == 0 ? 0 : row.Reward_Value3_2 * pieces[Data.Tables.FindData<BS_CHAR_GLOBAL>(row.Reward_Index3)!.Grade]);

    /// <summary>
    /// The switch binds more tightly than the multiplication, so it gives the rate and amount is
    /// multiplied by that: 2 Crystal are 2 * 150 = 300. Unknown kinds are worth nothing.
    /// </summary>
    static int OfMoney(int kind, int amount) => amount * (ServerMoneyType)kind switch
    {
        ServerMoneyType.Gold => 1,
        ServerMoneyType.Diamond => 100,
        ServerMoneyType.Crystal => 150,
        ServerMoneyType.Bronze => 400,
        ServerMoneyType.Silver => 1000,
        ServerMoneyType.RoseGold => 1200,
        _ => 0,
    };
}

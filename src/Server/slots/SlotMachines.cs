/*
 * Charges for one or ten spins, picks an outcome for each and hands out its prizes. Run settles
 * the price first, adds the bonus for ten spins and leaves the rest to Spin, which sends a single
 * answer for all spins. An outcome is a row of the machine's result group, taken from the player's
 * NextSpin if that yields one, otherwise drawn by weight. The free first ten spins are remembered
 * as a bit in the account's event mask.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;
using Felthaven.Server.Notices;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Slots;

/// <summary>Takes the price of a spin, draws the result and pays the prizes.</summary>
static class SlotMachines
{
    const int TenSpins = 1;

    /// <summary>Set in the account's event mask once the first ten spins, which are free, are used.</summary>
    const int FirstSpins = 1 << 4;

    /// <summary>Ten spins at once also draw a bonus, from the drop group with this number plus the machine's.</summary>
    const int FirstBonus = 920;

    [Answers]
    public static void Run(RequestContext context, rq_run_slotmachine asked)
    {
        const int CoinsShort = 3;
        Player player = context.Player;
        BS_SLOT_TABLE machine = context.Row<BS_SLOT_TABLE>(asked.machineIndex);
        bool isTen = asked.runType == TenSpins;
        // The order matters: TakeFirstSpins uses up the free spins when it returns true, so it is
        // asked only for ten spins, and Pay runs only if they aren't free.
        if (!(isTen && TakeFirstSpins(player, machine)) && !Pay(player.Purse, machine, isTen))
        {
            // Also the answer when the coins suffice but the gold for ten spins doesn't.
            context.Answer(new rs_run_slotmachine { result = CoinsShort });
            return;
        }

        // Free spins get this bonus too. Machine 3, for example, draws from drop group 923.
        if (isTen && Drops.Draw(context, FirstBonus + machine.index) is { Count: > 0 } bonus)
        {
            player.Reward(RewardKind.TenSpins, machine.index, bonus);
            RarePrizes.Announce(player, bonus);
        }

        Spin(context, isTen ? machine.spin10_Reward : machine.spin_Reward, isTen ? 10 : 1);
    }

    /// <summary>Jackpots don't grow: the amount is always that of the machine's table.</summary>
    [Answers]
    public static void Jackpot(RequestContext context, rq_jackpot_info asked)
    {
        // First throws if the group has no rows. The jackpot is the row's second prize, the bonus
        // its first.
        BS_SLOTGATCHA_TABLE jackpot = Outcomes(context, context.Row<BS_SLOT_TABLE>(asked.machineIndex).jackpot_Reward).First();
        context.Answer(new rs_jackpot_info
        {
            rewardType = jackpot.Reward_Index2,
            jackpotReward = jackpot.Reward_Value2_1,
            bonusReward = jackpot.Reward_Value1_1,
        });
    }

    /// <summary>
    /// Replaces a choice that hasn't been used yet; Any withdraws it.
    /// </summary>
    [Command("decides what the player's next spin shows")]
    public static void NextSpin(RequestContext _, Player player, SpinKind kind) => player.Get<NextSpin>().Kind = kind;

    /// <summary>
    /// Returns whether these ten spins are free: once for each player, at the machine for the coins that matches bring most often.
    /// </summary>
    static bool TakeFirstSpins(Player player, BS_SLOT_TABLE machine)
    {
        if (machine.slot_Type != SLOT_TYPE.ROSEGOLD || (player.Account.EventMask & FirstSpins) != 0) return false;
        // Sets just this bit, so a mask of 3 becomes 19. The client gets the whole mask, not the
        // change.
        player.Account.EventMask |= FirstSpins;
        player.Send(new rs_set_event { result = 1, eventMask = player.Account.EventMask });
        return true;
    }

    static bool Pay(Purse purse, BS_SLOT_TABLE machine, bool isTen)
    {
        int price = isTen ? machine.spin10_Coin_Value : machine.spin_Coin_Value, gold = isTen ? machine.spin10_Need_Gold : 0;
        ServerMoneyType currency = (ServerMoneyType)machine.need_Coin_Type;
        // SlotCoins begins with Bronze at 0, so a currency other than Diamond must be Bronze or
        // one of those that follow it.
        int coins = currency == ServerMoneyType.Diamond ? purse.Diamonds : purse.SlotCoins[currency - ServerMoneyType.Bronze];
        // Both amounts are checked before either is taken, so a refusal leaves the purse as it
        // was.
        if (coins < price || purse.Gold < gold) return false;
        purse.Add(currency, -price);
        purse.Gold -= gold;
        return true;
    }

    static void Spin(RequestContext context, int group, int spins)
    {
        // Made into an array once, since each draw goes through the rows twice and there may be
        // ten draws.
        BS_SLOTGATCHA_TABLE[] outcomes = [.. Outcomes(context, group)];
        rs_run_slotmachine answer = new();
        for (int spin = 1; spin <= spins; spin++)
        {
            BS_SLOTGATCHA_TABLE outcome = context.Player.Get<NextSpin>().Take(outcomes) ?? Draw(context, outcomes);
            // One entry for each spin, while the reward lists get one for each prize;
            // rewardReelOrder links the two.
            answer.slotResult.Add(outcome.index);
            foreach (Item item in Prizes(context, outcome))
            {
                item.GiveTo(context.Player);
                RarePrizes.Announce(context.Player, item);
                Note(answer, spin, outcome.Reward_Exp, item);
            }
        }

        context.Answer(answer);
    }

    static IEnumerable<BS_SLOTGATCHA_TABLE> Outcomes(RequestContext context, int group) =>
        context.Data.Tables.Rows<BS_SLOTGATCHA_TABLE>().Where(row => row.Result_Group == group);

    static BS_SLOTGATCHA_TABLE Draw(RequestContext context, BS_SLOTGATCHA_TABLE[] outcomes)
    {
        // With rates 70, 25 and 5 the lot is 0 to 99. A lot of 80 falls to 10 after the first row
        // and to -15 after the second, which wins. A row with rate 0 can't win, as it never takes
        // the lot below 0.
        int lot = context.Random.Next(outcomes.Sum(static outcome => outcome.Rate));
        return outcomes.First(outcome => (lot -= outcome.Rate) < 0);
    }

    /// <summary>
    /// Runs lazily: Spin gives the player one prize before the next is made. A place whose type has
    /// no case below yields nothing.
    /// </summary>
    static IEnumerable<Item> Prizes(RequestContext context, BS_SLOTGATCHA_TABLE row)
    {
        (int Type, int Index, int First, int Second)[] prizes =
        [
            (row.Reward_Type1, row.Reward_Index1, row.Reward_Value1_1, row.Reward_Value1_2),
            (row.Reward_Type2, row.Reward_Index2, row.Reward_Value2_1, row.Reward_Value2_2),
            (row.Reward_Type3, row.Reward_Index3, row.Reward_Value3_1, row.Reward_Value3_2),
        ];
        foreach ((int type, int index, int first, int second) in prizes)
        {
            // The type decides what the values mean: a cue's grade is the first value, while a
            // character's comes from its own table row and the first value is ignored.
            switch ((SLOT_REWARD_TYPE)type)
            {
                case SLOT_REWARD_TYPE.MONEY: yield return Item.Of((ServerMoneyType)index, first); break;
                case SLOT_REWARD_TYPE.CUE: yield return new(ItemKind.Cue, index, Grade: first); break;
                case SLOT_REWARD_TYPE.MATERIAL: yield return new(ItemKind.Material, index, first); break;
                case SLOT_REWARD_TYPE.CHARACTER:
                    yield return new(ItemKind.Character, index, second, context.Row<BS_CHAR_GLOBAL>(index).Grade);
                    break;
            }
        }
    }

    static void Note(rs_run_slotmachine answer, int spin, int experience, Item item)
    {
        const int OfSpin = 1;
        // These lists are read side by side, so each call must add exactly one entry to every one
        // of them.
        answer.rewardExp.Add(experience);
        answer.rewardType.Add(OfSpin);
        answer.rewardReelOrder.Add(spin);
        answer.rewardItemType.Add((int)item.Kind);
        answer.rewardItemIndex.Add(item.Index);
        answer.rewardItemParam1.Add(item.Parameters.First);
        answer.rewardItemParam2.Add(item.Parameters.Second);
    }
}

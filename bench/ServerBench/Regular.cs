using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.ServerBench;

/// <summary>
/// A player who comes every day, takes all gifts, plays against the computer and spends all coins on slot machines. Sends the same requests
/// as the game.
/// </summary>
/// <param name="skill">Matches won out of 100.</param>
/// <param name="isGreedy">Whether the player enters the dearest affordable room and buys the dearest cue. Others stake a tenth of their
/// gold, and spend up to half of it.</param>
sealed class Regular(House house, int seed, int skill, bool isGreedy) : IDisposable
{
    /// <summary>A beginner needs about an hour and a quarter for the first evening's eight matches and four stages.</summary>
    const int MatchesAVisit = 5, MatchesOfFirstEvening = 8, StagesOfFirstEvening = 4, Stages = 10;

    readonly Random random = new(seed);
    readonly Guest guest = new();

    /// <summary>The shop's rows of the cues that the player has bought.</summary>
    readonly HashSet<int> owned = [];

    short stages;

    public int Skill => skill;

    public bool IsGreedy => isGreedy;

    public int Matches { get; private set; }

    /// <summary>Visits in which the player could no longer pay for any room.</summary>
    public int TimesBroke { get; private set; }

    public int CuesBought => owned.Count;

    /// <summary>What the first evening has brought, and how many better cues the player could buy at its end.</summary>
    public Evening FirstEvening { get; private set; }

    /// <summary>From all visits together.</summary>
    public Income Income { get; private set; }

    public Purse Purse
    {
        get
        {
            Purse purse = null!;
            house.Server.Do(context => purse = context.PlayerOf(guest.Serial).Purse);
            return purse;
        }
    }

    public async Task Visit()
    {
        await guest.SignIn(house.Server);
        bool isFirst = Matches == 0, isBroke = false;
        Income income = new() { Gifts = await Earn(TakeGifts) };
        for (int i = 0; i < (isFirst ? MatchesOfFirstEvening : MatchesAVisit) && !isBroke; i++)
        {
            int level = Purse.Level;
            long won = await Earn(async () => isBroke = !await Play()), levels = LevelsAbove(level);
            income += new Income { Tables = won - levels, Missions = levels };
        }

        if (isBroke) TimesBroke++;
        income += new Income
        {
            Missions = await Earn(TakeMissions) + await Earn(() => PassStages(isFirst ? StagesOfFirstEvening : 1)),
            Gifts = await Earn(ReadGuide),
            Spins = await Earn(Spin),
        };
        Income += income;
        if (isFirst) FirstEvening = new(Purse.Gold, Purse.Level, income, Affordable.Count(IsBetter));
        Buy();
        guest.Leave();
        house.Server.CatchUp();
    }

    public void Dispose() => guest.Dispose();

    async Task TakeGifts()
    {
        if (Matches == 0)
        {
            house.Server.RunCommand($"joinclub {guest.Serial} Seven Corners");
            await guest.Ask<rs_use_coupon>(new rq_use_coupon { couponcode = "HARBOUR" });
        }

        guest.Send(new rq_donate_guild());
        rs_check_attendance stamps = await guest.Ask<rs_check_attendance>(new rq_check_attendance());
        for (int i = 0; i < stamps.type.Count; i++)
        {
            if (stamps.received[i] == 0) await guest.Ask<rs_register_attendance>(new rq_register_attendance { type = stamps.type[i] });
        }

        if ((await guest.Ask<rs_post_count>(new rq_post_count())).postCount > 0)
        {
            rs_post_list mails = await guest.Ask<rs_post_list>(new rq_post_list());
            await guest.Ask<rs_read_post_list>(new rq_read_post_list { postSerial = mails.postSerial });
        }

        const int FreeCoins = 0, Chest = 1;
        foreach (int gift in new[] { FreeCoins, Chest }) await guest.Ask<rs_time_event>(new rq_time_event { timeEventType = gift });
        await guest.Ask<rs_reward_win_box>(new rq_reward_win_box());
        rs_box_load boxes = await guest.Ask<rs_box_load>(new rq_box_load());
        for (int i = 0; i < boxes.boxSerial.Count; i++)
        {
            for (int left = boxes.boxAmount[i]; left > 0; left--)
                await guest.Ask<rs_open_box>(new rq_open_box { boxSerial = boxes.boxSerial[i] });
        }
    }

    async Task TakeMissions()
    {
        foreach (MISSION_GROUP_TYPE group in Enum.GetValues<MISSION_GROUP_TYPE>())
        {
            rs_mission_status list = await guest.Ask<rs_mission_status>(new rq_mission_status { missionGroup = (int)group });
            foreach (int mission in list.missions)
            {
                rq_collect_mission_reward_twice request = new() { missionIndex = mission };
                while ((await guest.Ask<rs_collect_mission_reward>(request)).result == 0)
                {
                }
            }
        }
    }

    /// <summary>Solves the next stages at the first try, up to the tenth; the later ones are too hard for most players.</summary>
    async Task PassStages(int count)
    {
        const int Carom = 1, Completed = 10;
        house.Server.RunCommand("watchshots off");
        for (; count > 0 && stages < Stages; count--)
        {
            rq_step_mission_stage step = new() { groupid = Carom, stageid = ++stages };
            while ((await guest.Ask<rs_step_mission_stage>(step)).result != Completed)
                (step.stepid, step.result) = ((sbyte)(step.stepid + 1), 1);
        }

        house.Server.RunCommand("watchshots on");
    }

    /// <summary>Reads all pages; the server pays only for new ones that the player's level has opened.</summary>
    async Task ReadGuide()
    {
        foreach (BS_GUIDETABLE page in house.Data.Tables.Rows<BS_GUIDETABLE>())
            await guest.Ask<rs_complete_user_guide>(new rq_complete_user_guide { index = page.index });
    }

    /// <summary>
    /// Spins each machine until the coins for it are spent, ten times at once where possible. Only greedy players use the machine that
    /// costs diamonds.
    /// </summary>
    async Task Spin()
    {
        const int Once = 0, TenTimes = 1;
        foreach (BS_SLOT_TABLE machine in house.Data.Tables.Rows<BS_SLOT_TABLE>()
            .Where(machine => isGreedy || machine.slot_Type != SLOT_TYPE.DIAMOND))
        {
            foreach (int kind in new[] { TenTimes, Once })
            {
                rq_run_slotmachine request = new() { machineIndex = machine.index, runType = kind };
                while ((await guest.Ask<rs_run_slotmachine>(request)).result == 0)
                {
                }
            }
        }
    }

    /// <summary>The gold that the player got for the levels above this one.</summary>
    long LevelsAbove(int level) => house.Data.Tables.Rows<BS_LVLTABLE>()
        .Where(row => row.lvl_LvL > level && row.lvl_LvL <= Purse.Level).Sum(static row => (long)row.lvl_LvLUpRewardValue);

    async Task<long> Earn(Func<Task> what)
    {
        long before = Purse.Gold;
        await what();
        return Purse.Gold - before;
    }

    /// <returns>False when no room is cheap enough.</returns>
    async Task<bool> Play()
    {
        Purse purse = Purse;
        long most = isGreedy
            ? purse.Gold
            : Math.Max(purse.Gold / 10, Math.Min(purse.Gold, Rooms.Min(static room => room.game_RoomEntranceMoney)));
        BS_GAMETABLE? dearest = Rooms.Where(room => room.game_RoomEntranceLv <= purse.Level && room.game_RoomEntranceMoney <= most)
            .MaxBy(static room => room.game_RoomEntranceMoney);
        if (dearest == null) return false;
        await house.Play(guest, dearest.index, IsLucky);
        guest.Send(new rq_last_stage_reward_twice());
        Matches++;
        return true;
    }

    /// <summary>
    /// Whether the player wins the next match. On the first evening wins are spread evenly: only ten players are averaged at a time, so
    /// chance would decide how much gold they win.
    /// </summary>
    bool IsLucky => Matches < MatchesOfFirstEvening ? ((Matches * skill) + (seed * 37)) % 100 >= 100 - skill : random.Next(100) < skill;

    IEnumerable<BS_GAMETABLE> Rooms => house.Data.Tables.Rows<BS_GAMETABLE>().Where(static room =>
        room is
        {
            game_ServiceType: false,
            game_RoomType: EGAME_ROOM_TYPE._8BALL_1V1,
            game_RoomPrizeRule: not EGAME_ROOM_PRIZERULE.EGAME_ROOM_PRIZE_RULE_ALLIN,
        } && room.game_RoomRule1 != EGAME_ROOM_RULE1._8BALL_BETTING);

    /// <summary>Cues in the shop that the player's gold and level allow.</summary>
    BS_SHOPTABLE[] Affordable
    {
        get
        {
            Purse purse = Purse;
            return [.. house.Data.Tables.Rows<BS_SHOPTABLE>().Where(row =>
                row is
                {
                    shop_Group: ESHOP_SHOP_GROUP.NORMAL,
                    shop_Type: ESHOP_SHOP_TYPE.CUE,
                    shop_PaymentType: ESHOP_PAYMENT_TYPE.GOLD,
                    shop_PaymentCost: > 0,
                }
                && row.shop_PaymentCost <= purse.Gold && row.shop_Condition_Lv <= purse.Level && !owned.Contains(row.index))];
        }
    }

    /// <summary>Whether the cue is rarer than the common one that everybody begins with.</summary>
    bool IsBetter(BS_SHOPTABLE sold) => house.Data.Tables.FindData<BS_CUETABLE>(sold.shop_CueIndex)!.Rareness > 1;

    void Buy()
    {
        long before = Purse.Gold, most = isGreedy ? before : before / 2;
        if (Affordable.Where(row => row.shop_PaymentCost <= most && IsBetter(row)).MaxBy(static row => row.shop_PaymentCost) is not { } cue)
            return;
        guest.Send(new rq_purchase_item { index = cue.index });
        if (Purse.Gold < before) owned.Add(cue.index);
    }
}

/// <summary>Gold and level at the end of an evening, where the gold came from, and how many better cues the player could buy.</summary>
readonly record struct Evening(long Gold, int Level, Income Income, int Choice);

/// <summary>Gold by its source: prizes less fees, missions and new levels, gifts, and slot machines.</summary>
readonly record struct Income(long Tables, long Missions, long Gifts, long Spins)
{
    public static Income operator +(Income one, Income other) =>
        new(one.Tables + other.Tables, one.Missions + other.Missions, one.Gifts + other.Gifts, one.Spins + other.Spins);
}

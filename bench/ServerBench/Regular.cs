using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.ServerBench;

/// <summary>A player who comes every day, takes what is given, plays against the computer and spins all his coins away. He talks to the server as his game would.</summary>
/// <param name="skill">How many of 100 matches he wins.</param>
/// <param name="isGreedy">Sits down in the dearest room he can pay, and buys the dearest cue. Others stake a tenth of what they have, and spend half of it.</param>
sealed class Regular(House house, int seed, int skill, bool isGreedy) : IDisposable
{
    const int MatchesAVisit = 5, MatchesOfFirstEvening = 10;

    readonly Random chance = new(seed);
    readonly Guest guest = new();

    /// <summary>Rows of the shop.</summary>
    readonly HashSet<int> owned = [];

    public int Skill => skill;

    public bool IsGreedy => isGreedy;

    public int Matches { get; private set; }

    /// <summary>Visits at whose end no room was cheap enough.</summary>
    public int TimesBroke { get; private set; }

    public int CuesBought => owned.Count;

    /// <summary>What the first evening has brought, and what the player could buy at its end.</summary>
    public Evening FirstEvening { get; private set; } = new(0, 0, 0, 0, 0);

    public Purse Purse
    {
        get
        {
            Purse purse = null!;
            house.Server.Do(work => purse = work.PlayerOf(guest.Serial).Purse);
            return purse;
        }
    }

    public async Task Visit()
    {
        await guest.SignIn(house.Server);
        bool isFirst = Matches == 0, isBroke = false;
        long given = await Earn(TakeGifts), won = 0;
        for (int i = 0; i < (isFirst ? MatchesOfFirstEvening : MatchesAVisit) && !isBroke; i++) won += await Earn(async () => isBroke = !await Play());
        if (isBroke) TimesBroke++;
        long spun = await Earn(Spin);
        given += await Earn(TakeMissions) + await Earn(ReadGuide);
        if (isFirst) FirstEvening = new(Purse.Gold, won, spun, given, Affordable.Count(IsBetter));
        Buy();
        guest.Leave();
        house.Server.CatchUp();
    }

    public void Dispose() => guest.Dispose();

    async Task TakeGifts()
    {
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
            for (int left = boxes.boxAmount[i]; left > 0; left--) await guest.Ask<rs_open_box>(new rq_open_box { boxSerial = boxes.boxSerial[i] });
        }
    }

    async Task TakeMissions()
    {
        foreach (MISSION_GROUP_TYPE group in Enum.GetValues<MISSION_GROUP_TYPE>())
        {
            rs_mission_status list = await guest.Ask<rs_mission_status>(new rq_mission_status { missionGroup = (int)group });
            foreach (int mission in list.missions)
            {
                while ((await guest.Ask<rs_collect_mission_reward>(new rq_collect_mission_reward { missionIndex = mission })).result == 0)
                {
                }
            }
        }
    }

    /// <summary>The pages that his level has opened.</summary>
    async Task ReadGuide()
    {
        foreach (BS_GUIDETABLE page in house.Data.Tables.Rows<BS_GUIDETABLE>()) await guest.Ask<rs_complete_user_guide>(new rq_complete_user_guide { index = page.index });
    }

    /// <summary>Ten at once where he can, and the diamonds are for something else.</summary>
    async Task Spin()
    {
        const int Once = 0, TenTimes = 1;
        foreach (BS_SLOT_TABLE machine in house.Data.Tables.Rows<BS_SLOT_TABLE>().Where(static machine => machine.slot_Type != SLOT_TYPE.DIAMOND))
        {
            foreach (int kind in new[] { TenTimes, Once })
            {
                while ((await guest.Ask<rs_run_slotmachine>(new rq_run_slotmachine { machineIndex = machine.index, runType = kind })).result == 0)
                {
                }
            }
        }
    }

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
        long most = isGreedy ? purse.Gold : Math.Max(purse.Gold / 10, Math.Min(purse.Gold, Rooms.Min(static room => room.game_RoomEntranceMoney)));
        if (Rooms.Where(room => room.game_RoomEntranceLv <= purse.Level && room.game_RoomEntranceMoney <= most).MaxBy(static room => room.game_RoomEntranceMoney) is not { } room)
            return false;
        await house.Play(guest, room.index, chance.Next(100) < skill);
        Matches++;
        return true;
    }

    IEnumerable<BS_GAMETABLE> Rooms => house.Data.Tables.Rows<BS_GAMETABLE>().Where(static room =>
        room is { game_ServiceType: false, game_RoomType: EGAME_ROOM_TYPE._8BALL_1V1, game_RoomPrizeRule: not EGAME_ROOM_PRIZERULE.EGAME_ROOM_PRIZE_RULE_ALLIN } && room.game_RoomRule1 != EGAME_ROOM_RULE1._8BALL_BETTING);

    /// <summary>Cues that his gold and his level allow.</summary>
    BS_SHOPTABLE[] Affordable
    {
        get
        {
            Purse purse = Purse;
            return [.. house.Data.Tables.Rows<BS_SHOPTABLE>().Where(row =>
                row is { shop_Group: ESHOP_SHOP_GROUP.NORMAL, shop_Type: ESHOP_SHOP_TYPE.CUE, shop_PaymentType: ESHOP_PAYMENT_TYPE.GOLD, shop_PaymentCost: > 0 }
                && row.shop_PaymentCost <= purse.Gold && row.shop_Condition_Lv <= purse.Level && !owned.Contains(row.index))];
        }
    }

    /// <summary>Than the common one that everybody begins with.</summary>
    bool IsBetter(BS_SHOPTABLE sold) => house.Data.Tables.FindData<BS_CUETABLE>(sold.shop_CueIndex)!.Rareness > 1;

    void Buy()
    {
        long before = Purse.Gold, most = isGreedy ? before : before / 2;
        if (Affordable.Where(row => row.shop_PaymentCost <= most && IsBetter(row)).MaxBy(static row => row.shop_PaymentCost) is not { } cue) return;
        guest.Tell(new rq_purchase_item { index = cue.index });
        if (Purse.Gold < before) owned.Add(cue.index);
    }
}

/// <summary>Gold at the end of an evening, where it came from, and how many rare cues it would buy.</summary>
readonly record struct Evening(long Gold, long Won, long Spun, long Given, int Choice);

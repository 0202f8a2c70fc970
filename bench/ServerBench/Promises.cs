using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;
using Felthaven.Server.Cues;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.ServerBench;

/// <summary>
/// Plays one new account for 31 days from the first of April on, over Sunday nights and the end of a short month. Each row of the printed
/// table compares what a screen promises with what the account held before and after.
/// </summary>
sealed class Promises : IDisposable
{
    const int Days = 31, BackPorch = 1101;

    /// <summary>Starts on the first of April: the clock's first morning is 28 days earlier.</summary>
    readonly House house = new(TimeSpan.FromDays(28));

    readonly Guest guest = new();
    readonly Screens screens;
    readonly Dictionary<int, Offer> offers = [];
    readonly List<string> rows = ["| When | The screen says | Before | After |", "| --- | --- | --- | --- |"];

    Promises()
    {
        screens = new(house.Data);
        guest.Heard += message =>
        {
            if (message is not rs_item_sale_data_list page) return;
            if (page.pageIndex == 0) offers.Clear();
            for (int i = 0; i < page.shopIndex.Count; i++)
                offers[page.shopIndex[i]] = new(page.shopSerial[i], page.discountCost[i], page.remainBuyCount[i]);
        };
    }

    public static async Task<IEnumerable<string>> Check()
    {
        using Promises life = new();
        for (int day = 1; day <= Days; day++)
        {
            DateTime morning = life.house.Now;
            await life.guest.SignIn(life.house.Server);
            await life.Live(day);
            life.guest.Leave();
            life.house.Pass(morning.AddDays(1) - life.house.Now);
        }

        return life.rows;
    }

    public void Dispose()
    {
        guest.Dispose();
        house.Dispose();
    }

    async Task Live(int day)
    {
        await TakeStamps();
        // The game asks for this on its home screen. Without it the server sends nothing new at midnight.
        await guest.Ask<rs_mission_status>(new rq_mission_status { missionGroup = 1 });
        switch (day)
        {
            case 1: await Arrive(); break;
            case 7: await OverSundayNight(rank: 3, buys: true); break;
            case 11: await FightForRoom(); break;
            case 14: await OverSundayNight(rank: 4); break;
            case 21: await OverSundayNight(rank: 10); break;
            case 23: await Win(); break;
            case Days: await BuyCues(); break;
        }
    }

    /// <summary>
    /// Uses the coupon that the first mail names, and takes the free coins. Then the account gets a level and diamonds for the days to
    /// come.
    /// </summary>
    async Task Arrive()
    {
        const string Greeting = "70230011";
        List<long> greetings = (await guest.Ask<rs_post_list>(new rq_post_list())).postSerial;
        await Row(screens.Text(Greeting), async () =>
        {
            await guest.Ask<rs_use_coupon>(new rq_use_coupon { couponcode = "HARBOUR" });
            List<long> all = (await guest.Ask<rs_post_list>(new rq_post_list())).postSerial;
            await guest.Ask<rs_read_post_list>(new rq_read_post_list { postSerial = [.. all.Except(greetings)] });
        });
        int coins = house.Data.Tables.FindData<BS_LEAGUE_VIP>(1)!.vipFreecoin;
        await Row($"{screens.Text("70100008")}: {coins}", () => guest.Ask<rs_time_event>(new rq_time_event()));
        RunCommand("level {0} 60");
        RunCommand("money {0} diamond 3000");
    }

    /// <summary>
    /// Takes the day's login rewards. Only the large ones get rows: the last of the welcome gifts, and that of the month's last day.
    /// </summary>
    async Task TakeStamps()
    {
        const int NewPlayer = 3;
        BS_ATTENDANCE[] month = RewardMonth.Days(house.Data.Tables, house.Now),
            welcome = [.. house.Data.Tables.Rows<BS_ATTENDANCE_EVENT>().Where(static row => row.Attendance_Type == 1)];
        rs_check_attendance stamps = await guest.Ask<rs_check_attendance>(new rq_check_attendance());
        foreach ((int kind, int taken) in stamps.type.Zip(stamps.count))
        {
            BS_ATTENDANCE[] days = kind == NewPlayer ? welcome : month;
            Task Take() => guest.Ask<rs_register_attendance>(new rq_register_attendance { type = kind });
            if (taken != days.Length - 1) await Take();
            else
                await Row($"{screens.Text("12300005", days.Length)}: {screens.Cue((int)days[^1].Attendance_Reward_index, (int)days[^1].Attendance_Reward_Param1)}", Take);
        }
    }

    /// <summary>
    /// Wins enough for this rank a minute before the week ends, and takes the prizes after midnight. A guest who buys accepts Sunday's
    /// reduced price after it has ended, is refused, and pays Monday's.
    /// </summary>
    async Task OverSundayNight(int rank, bool buys = false)
    {
        house.Pass(house.Now.Date.AddDays(1).AddMinutes(-1) - house.Now);
        rs_rb_ranklist league = await Ranking(Screens.League, first: 0);
        RunCommand($"winnings {{0}} {(league.battleScore[rank - 2] + league.battleScore[rank - 1]) / 2}");
        int grade = (await guest.Ask<rs_my_league_status>(new rq_my_league_status())).grade;
        string prizes = "";
        foreach (int ranking in new[] { Screens.League, Screens.Area, Screens.Everybody })
            prizes += screens.PrizeOf(ranking, grade, (await Ranking(ranking, first: -1)).rank[0]);

        await guest.Ask<rs_item_sale_data_list_end>(new rq_item_sale_data());
        (int reduced, Offer offer) = offers.FirstOrDefault(static offer => offer.Value is { Cost: > 0, Left: > 0 });
        house.Pass(TimeSpan.FromMinutes(2));
        if (buys)
        {
            BS_SHOPTABLE cue = house.Data.Tables.FindData<BS_SHOPTABLE>(reduced)!;
            rq_purchase_item asked = new() { shopSerial = offer.Serial, index = reduced };
            await Row($"Sunday: {screens.Question(cue, offer.Cost)}", () => guest.Ask<rs_error>(asked), ServerMoneyType.Diamond);
            // At midnight the server has sent the new offers.
            asked.shopSerial = offers[reduced].Serial;
            await Row(
                $"Monday: {screens.Question(cue, (long)cue.shop_PaymentCost)} {screens.Cue(cue.shop_CueIndex, cue.shop_Param_1)}",
                () => guest.Ask<rs_purchase_item>(asked));
        }

        int daily = house.Data.Tables.FindData<BS_LEAGUETABLE>(grade)!.league_dailyReward;
        await Row(
            $"{screens.Text("11200602")} {screens.Text($"{house.Data.Tables.FindData<BS_LEAGUETABLE>(grade)!.league_Name}")}: {daily}",
            () => guest.Ask<rs_confirm_daily_rank_reward>(new rq_confirm_daily_rank_reward()));
        await Row(prizes, () => guest.Ask<rs_rb_confirm_weekresult>(new rq_rb_confirm_weekresult()));
    }

    /// <summary>Puts the guest's club in fourth place in a room just before the season ends, and takes the prize.</summary>
    async Task FightForRoom()
    {
        const int Fourth = 3, Rounds = 5, Money = 1;
        int club = (await guest.Ask<rs_guild_info>(new rq_guild_info { guildName = "Seven Corners" })).guildSerial;
        await guest.Ask<rs_join_guild>(new rq_join_guild { guildSerial = club });
        house.Pass(house.Now.Date.AddDays(1).AddMinutes(-1) - house.Now);
        rs_guild_stage_list rooms = await guest.Ask<rs_guild_stage_list>(new rq_guild_stage_list());
        foreach (int room in rooms.stageIndex)
        {
            rs_stage_guildlist standings = await guest.Ask<rs_stage_guildlist>(new rq_stage_guildlist { stageIndex = room });
            int own = standings.guildSerial.IndexOf(club) is >= 0 and var place ? standings.stageScore[place] : 0;
            int[] others = [.. standings.stageScore.Where((_, i) => standings.guildSerial[i] != club)];
            if (others.Length <= Fourth || own > others[Fourth] || others[Fourth - 1] - others[Fourth] < 2) continue;
            RunCommand($"roompoints {{0}} {room} {others[Fourth] + 1 - own}");
            BS_GAMETABLE table = house.Data.Tables.FindData<BS_GAMETABLE>(room)!;
            RoomBattleRewardData prize = house.Data.Tables.FindData<BS_GUILD_STAGE_REWARD>(table.league_reward_index)!
                .GetRoomBattleRewardData(Fourth, rooms.roundID % Rounds);
            string thing = prize.reward_Type == Money
                ? screens.MoneyOf((ServerMoneyType)prize.reward_Index)
                : screens.Text($"{house.Data.Tables.FindData<BS_MATERIAL>(prize.reward_Index)!.Material_Name}");
            house.Pass(TimeSpan.FromMinutes(2));
            await Row($"{screens.Text(table.game_RoomName)}, {screens.Text("70820021", 10)}: X {prize.reward_Param1} {thing}", async () =>
            {
                await guest.Ask<rs_gd_confirm_stage_result>(new rq_gd_confirm_stage_result());
                rs_post_list mails = await guest.Ask<rs_post_list>(new rq_post_list());
                int place = mails.message.FindIndex(words => words.Contains(prize.post_Msg, StringComparison.Ordinal));
                await guest.Ask<rs_read_post>(new rq_read_post { postSerial = mails.postSerial[place] });
            });
            return;
        }
    }

    async Task Win()
    {
        int grade = (await guest.Ask<rs_my_league_status>(new rq_my_league_status())).grade;
        BS_GAMETABLE room = house.Data.Tables.FindData<BS_GAMETABLE>(BackPorch)!;
        string bonus = $"{screens.Text($"{house.Data.Tables.FindData<BS_LEAGUETABLE>(grade)!.league_Name}")}, {screens.Text("52000070")}: {house.Data.Tables.FindData<BS_LEAGUE_VIP>(grade - 100)!.vipBonus}%";
        await Row(
            $"{screens.Text(room.game_RoomName)}: {room.game_RoomEntranceMoney} to enter, {room.game_RoomPrizeGold} to win. {bonus}",
            () => house.Play(guest, BackPorch, wins: true),
            ServerMoneyType.Gold);
    }

    /// <summary>
    /// Buys every cue in the shop, but first borrows the one on trial: players can't borrow a cue that they own. Then makes one of pieces.
    /// </summary>
    async Task BuyCues()
    {
        foreach (string command in new[] { "money {0} gold 20000000", "money {0} diamond 90000", "money {0} crystal 9000" })
            RunCommand(command);
        await guest.Ask<rs_item_sale_data_list_end>(new rq_item_sale_data());
        foreach (BS_SHOPTABLE row in house.Data.Tables.Rows<BS_SHOPTABLE>()
            .Where(static row => row.shop_Type == ESHOP_SHOP_TYPE.CUE).OrderByDescending(static row => row.index))
        {
            if (offers.GetValueOrDefault(row.index) is not { Left: > 0 } offer) continue;
            string price = row.shop_PaymentCost == 0
                ? screens.Text("52000030")
                : screens.Question(row, offer.Cost > 0 ? offer.Cost : (long)row.shop_PaymentCost);
            await Row(
                $"{screens.Cue(row.shop_CueIndex, row.shop_Param_1)}. {price}",
                () => guest.Ask<rs_purchase_item>(new rq_purchase_item { shopSerial = offer.Serial, index = row.index }));
        }

        BS_CUE_PIECE piece = house.Data.Tables.Rows<BS_CUE_PIECE>().MaxBy(static piece => piece.piece_Count)!;
        RunCommand($"piece {{0}} {piece.index} {piece.piece_Count}");
        long pieces = 0;
        house.Server.Do(context =>
            pieces = context.PlayerOf(guest.Serial).CuePieces.All.Single(stack => stack.Index == piece.index).Serial);
        await Row(
            $"{screens.Cue(piece.piece_CueIndex, piece.piece_Evolution)} of {piece.piece_Count} pieces",
            () => guest.Ask<rs_piece_complete>(new rq_piece_complete { pieceSerial = pieces }));
    }

    Task<rs_rb_ranklist> Ranking(int kind, int first) =>
        guest.Ask<rs_rb_ranklist>(new rq_rb_ranklist { rankType = kind, start = first, count = 20 });

    /// <param name="command">A command to the server, in which {0} stands for the guest.</param>
    void RunCommand(string command) => house.Server.RunCommand(string.Format(null, command, guest.Serial));

    /// <param name="says">What the screen promises.</param>
    /// <param name="action">Takes what was promised.</param>
    /// <param name="only">The only money to list; null for everything that has changed.</param>
    async Task Row(string says, Func<Task> action, ServerMoneyType? only = null)
    {
        string when = house.Now.ToString("ddd d MMM", System.Globalization.CultureInfo.InvariantCulture);
        Holdings before = new(house, guest, screens);
        await action();
        Holdings after = new(house, guest, screens);
        rows.Add($"| {when} | {says.Trim()} | {(only is { } money ? before.Only(money) : before.Unlike(after))} | {(only is { } same ? after.Only(same) : after.Unlike(before))} |");
    }

    readonly record struct Offer(long Serial, int Cost, int Left);
}

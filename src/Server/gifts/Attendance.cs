using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;
using Felthaven.Server.Accounts;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;

namespace Felthaven.Server.Gifts;

/// <summary>
/// Rewards for coming back, one a day of each kind: the month's, seven gifts for new players and for those who were away for long, and
/// those of bought packs.
/// </summary>
[StorageName("Attendance")]
public sealed class Attendance : PlayerPart
{
    const int Done = 0, NothingDue = 1;
    const int MakeUpRow = 110001;
    const int EventDays = 30, LongAway = 14;

    public Dictionary<AttendanceKind, StampCard> Cards { get; set; } = [];

    /// <summary>The last day on which the player was here.</summary>
    public DateTime Seen { get; set; }

    AttendanceKind Month => Context.Today.Month % 2 == 1 ? AttendanceKind.OddMonth : AttendanceKind.EvenMonth;

    [Command("whether players get login rewards, which pop up after the login")]
    public static void LoginGifts(RequestContext context, bool isOn)
    {
        context.Get<LoginGifts>().AreOff = !isOn;
        context.ForOnlinePlayers(Send);
    }

    [Command("counts this many daily rewards of the month as taken, but not today's")]
    public static void Stamps(RequestContext context, Player player, int days)
    {
        Attendance attendance = player.Get<Attendance>();
        attendance.DealCards();
        (attendance.Cards[attendance.Month].Days, attendance.Cards[attendance.Month].Last) = (days, default);
        Send(player);
    }

    [Command("starts a pack of the shop with daily rewards, 120001 or 130001")]
    public static void DailyPack(RequestContext context, Player player, int shopRow) =>
        player.Get<Attendance>().BeginPack(context.Row<BS_SHOPTABLE>(shopRow));

    [Answers]
    public static void Check(RequestContext context, rq_check_attendance _) => Send(context.Player);

    /// <summary>On this message, the client also asks for the prizes of rankings.</summary>
    public static void Send(Player player)
    {
        Attendance attendance = player.Get<Attendance>();
        attendance.DealCards();
        DateTime today = player.Context.Today;
        bool areGiftsOff = player.Context.Get<LoginGifts>().AreOff;
        var open = attendance.Cards.Where(card => card.Value.IsOpen(today) && (IsPack(card.Key) || !areGiftsOff)).ToArray();
        player.Send(new rs_check_attendance
        {
            month = today.Month,
            type = [.. open.Select(card => (int)card.Key)],
            count = [.. open.Select(card => card.Value.Days)],
            received = [.. open.Select(card => card.Value.Last == today ? 1 : 0)],
            beginDate = [.. open.Select(card => Timestamp.Of(card.Value.Begins))],
            endDate = [.. open.Select(card => Timestamp.Of(card.Value.Ends) - 1)],
        });
    }

    [Answers]
    public static void Register(RequestContext context, rq_register_attendance asked)
    {
        AttendanceKind kind = (AttendanceKind)asked.type;
        Attendance attendance = context.Player.Get<Attendance>();
        attendance.DealCards();
        StampCard? card = attendance.Cards.GetValueOrDefault(kind);
        bool isOpen = card?.IsOpen(context.Today) == true, isDue = isOpen && card!.Last != context.Today;
        if (isDue)
        {
            card!.Last = context.Today;
            attendance.Stamp(kind, card);
        }

        // For a pack, the count 0 means that none is running.
        int days = card == null || (IsPack(kind) && !isOpen) ? 0 : card.Days;
        context.Answer(new rs_register_attendance
        {
            result = isDue ? Done : NothingDue,
            type = asked.type,
            month = context.Today.Month,
            count = days,
        });
    }

    /// <summary>
    /// Lets the player pay for a missed day of this month. Days before the account was made count, too, so that a newcomer can still reach
    /// the month's last prize.
    /// </summary>
    [Answers]
    public static void MakeUp(RequestContext context, rq_additional_attendance _)
    {
        Attendance attendance = context.Player.Get<Attendance>();
        attendance.DealCards();
        StampCard card = attendance.Cards[attendance.Month];
        if (card.Last != context.Today || card.Days >= context.Today.Day) throw new RefusedException(Refusal.NotOnSale);
        context.Player.Purse.Diamonds -= (int)context.Row<BS_SHOPTABLE>(MakeUpRow).shop_PaymentCost;
        attendance.Stamp(attendance.Month, card);
        Send(context.Player);
    }

    /// <summary>Begins a bought pack, or extends one that is running.</summary>
    public void BeginPack(BS_SHOPTABLE row)
    {
        AttendanceKind pack = row.shop_GemValue > 0 ? AttendanceKind.DailyDiamonds : AttendanceKind.DailyGold;
        DateTime today = Context.Today;
        if (!Cards.TryGetValue(pack, out StampCard? card) || !card.IsOpen(today))
            Cards[pack] = card = new StampCard { Begins = today, Ends = today };
        card.Amount = row.shop_Param_1;
        card.Ends = card.Ends.AddDays(row.shop_Param_2);
        Send(Owner);
    }

    void DealCards()
    {
        DateTime today = Context.Today, first = today.AddDays(1 - today.Day);
        if (Cards.GetValueOrDefault(Month)?.Begins != first) Cards[Month] = new StampCard { Begins = first, Ends = first.AddMonths(1) };
        if (!Cards.ContainsKey(AttendanceKind.NewPlayer)) Deal(AttendanceKind.NewPlayer, Timestamp.ToDate(Owner.Account.Created).Date);
        if (Seen != default && (today - Seen).Days >= LongAway) Deal(AttendanceKind.ReturningPlayer, today);
        // Cards that begin later than today were dealt while the machine's clock was ahead. That of a month waits until the month comes.
        foreach ((_, StampCard card) in Cards.Where(card => !IsMonth(card.Key) && card.Value.Begins > today))
            (card.Begins, card.Ends) = (today, today + (card.Ends - card.Begins));
        Seen = today;

        void Deal(AttendanceKind kind, DateTime begins) =>
            Cards[kind] = new StampCard { Begins = begins, Ends = begins.AddDays(EventDays), Most = EventRows(kind).Count() };
    }

    void Stamp(AttendanceKind kind, StampCard card)
    {
        card.Days++;
        if (IsPack(kind))
        {
            Owner.Purse.Add(kind == AttendanceKind.DailyGold ? ServerMoneyType.Gold : ServerMoneyType.Diamond, card.Amount);
            return;
        }

        foreach (BS_ATTENDANCE row in RewardsOf(kind, card)) ItemOf(row).GiveTo(Owner);
    }

    static bool IsMonth(AttendanceKind kind) => kind is AttendanceKind.OddMonth or AttendanceKind.EvenMonth;

    static bool IsPack(AttendanceKind kind) => kind is AttendanceKind.DailyDiamonds or AttendanceKind.DailyGold;

    /// <summary>Rewards of the day that the card has reached. A month's card also brings extras after certain numbers of days.</summary>
    IEnumerable<BS_ATTENDANCE> RewardsOf(AttendanceKind kind, StampCard card) => IsMonth(kind)
        ? RewardMonth.Days(Context.Data.Tables, card.Begins).Skip(card.Days - 1).Take(1)
            .Concat(RewardMonth.Extras(Context.Data.Tables, card.Begins)[card.Days])
        : EventRows(kind).Where(row => row.Attendance_Day == card.Days);

    IEnumerable<BS_ATTENDANCE> EventRows(AttendanceKind kind)
    {
        const int ForNewPlayers = 1, ForReturningPlayers = 2;
        int players = kind == AttendanceKind.NewPlayer ? ForNewPlayers : ForReturningPlayers;
        return Context.Data.Tables.Rows<BS_ATTENDANCE_EVENT>().Where(row => row.Attendance_Type == players);
    }

    static Item ItemOf(BS_ATTENDANCE row)
    {
        const int Cue = 2;
        int index = (int)row.Attendance_Reward_index, value = (int)row.Attendance_Reward_Param1;
        return row.Attendance_Reward_Type == Cue ? new Item(ItemKind.Cue, index, Grade: value) : Item.Of((ServerMoneyType)index, value);
    }
}

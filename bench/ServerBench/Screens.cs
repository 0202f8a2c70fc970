using System.Globalization;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.ServerBench;

/// <summary>Words as the game's screens show them, made from the same tables and texts.</summary>
sealed class Screens(GameData data)
{
    public const int Everybody = 0, League = 1, Area = 2;

    public string Text(string key, params ReadOnlySpan<object?> arguments) => data.Texts.Format(key, arguments);

    public string MoneyOf(ServerMoneyType money) => Text($"601000{(int)money:00}");

    /// <summary>The text of a cue's card, with the cue and its parts at the level that belongs to this grade.</summary>
    public string Cue(int cue, int grade)
    {
        int level = grade * CueChains.LevelsPerGrade;
        return Cue(cue, grade, level, [level, level, level, level]);
    }

    /// <param name="cue">Its row in CueTable.</param>
    /// <param name="grade">The number of stars.</param>
    /// <param name="level">The level of the cue itself.</param>
    /// <param name="parts">The levels of power, aim, spin and time.</param>
    public string Cue(int cue, int grade, int level, int[] parts)
    {
        int[] own = data.Views.Cues.LevelUpTable(cue, level)!.Stats;
        string figures = string.Join(
            '/', own.Select((figure, part) => figure + data.Views.Cues.PartTable(cue, (CueStat)part, parts[part])!.Param));
        return $"{Text($"{data.Tables.FindData<BS_CUETABLE>(cue)!.cue_Name}")} {grade}{Text("22000038")} {figures}";
    }

    public string Question(BS_SHOPTABLE row, long price) => Text("22000158", Amount(price), MoneyOf(row.shop_PaymentType switch
    {
        ESHOP_PAYMENT_TYPE.GOLD => ServerMoneyType.Gold,
        ESHOP_PAYMENT_TYPE.GEM => ServerMoneyType.Diamond,
        ESHOP_PAYMENT_TYPE.CRYSTAL => ServerMoneyType.Crystal,
        _ => ServerMoneyType.BattleCoin,
    }));

    /// <summary>The prizes for a rank at the week's end, in a league also those for moving up; empty if there are none.</summary>
    public string PrizeOf(int ranking, int league, int rank)
    {
        BS_LEAGUETABLE row = data.Tables.FindData<BS_LEAGUETABLE>(league)!;
        (string name, int prizes) = ranking switch
        {
            League => (Text($"{row.league_Name}"), row.league_weeklyRewardIndex),
            Area => (Text("11100002"), 300),
            _ => (Text("11100003"), 400),
        };
        BS_RANKPRIZETABLE prize = data.Tables.FindData<BS_RANKPRIZETABLE>(prizes)!;
        int[] amounts = [0, prize.rankPrize1, prize.rankPrize2, prize.rankPrize3, .. Enumerable.Repeat(prize.rankPrize4, 7)];
        int amount = amounts.ElementAtOrDefault(rank);
        string told = amount == 0 ? "" : $"{name}, {Text("11100025")} {rank}: {Amount(amount)} {NameOf(prize.rankprize_Type)}. ";
        return ranking == League && row.MoveOf(rank) > 0
            ? $"{told}{Text("11100026")} {prize.advancePrize1_Value} {NameOf(prize.advancePrize1_Type)}, {Amount(prize.advancePrize2_Value)} {NameOf(prize.advancePrize2_Type)}. "
            : told;
    }

    public static string Amount(long amount) => amount.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', ' ');

    string NameOf(ERANKPRIZE_TYPE type) =>
        MoneyOf(type == ERANKPRIZE_TYPE.ERANKPRIZE_PRIZE_TYPE_CASH ? ServerMoneyType.Diamond : ServerMoneyType.Gold);
}

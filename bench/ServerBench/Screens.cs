using System.Globalization;
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.ServerBench;

/// <summary>What the game's screens say, from the same tables and texts.</summary>
sealed class Screens(GameData data)
{
    public const int Everybody = 0, League = 1, Area = 2;

    public string Text(string key, params ReadOnlySpan<object?> arguments) => data.Texts.Format(key, arguments);

    public string MoneyOf(ServerMoneyType money) => Text($"601000{(int)money:00}");

    /// <summary>A cue's card.</summary>
    public string Cue(int cue, int grade)
    {
        int level = grade * CueChains.LevelsPerGrade;
        return Cue(cue, grade, level, [level, level, level, level]);
    }

    /// <param name="cue">Row of its table.</param>
    /// <param name="grade">Its stars.</param>
    /// <param name="level">Of the cue.</param>
    /// <param name="parts">Levels of power, aim, spin and time.</param>
    public string Cue(int cue, int grade, int level, int[] parts)
    {
        int[] own = data.Views.Cues.LevelUpTable(cue, level)!.Stats;
        string figures = string.Join('/', own.Select((figure, part) => figure + data.Views.Cues.PartTable(cue, (CueStat)part, parts[part])!.Param));
        return $"{Text($"{data.Tables.FindData<BS_CUETABLE>(cue)!.cue_Name}")} {grade}{Text("22000038")} {figures}";
    }

    public string Question(BS_SHOPTABLE row, long price) => Text("22000158", Amount(price), MoneyOf(row.shop_PaymentType switch
    {
        ESHOP_PAYMENT_TYPE.GOLD => ServerMoneyType.Gold,
        ESHOP_PAYMENT_TYPE.GEM => ServerMoneyType.Diamond,
        ESHOP_PAYMENT_TYPE.CRYSTAL => ServerMoneyType.Crystal,
        _ => ServerMoneyType.BattleCoin,
    }));

    /// <summary>What a rank brings at the week's end, and in a league also moving up; empty for none.</summary>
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

    string NameOf(ERANKPRIZE_TYPE type) => MoneyOf(type == ERANKPRIZE_TYPE.ERANKPRIZE_PRIZE_TYPE_CASH ? ServerMoneyType.Diamond : ServerMoneyType.Gold);
}

using System.Globalization;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Ui.Names;

/// <summary>Names and labels in the player's language.</summary>
public static class Wording
{
    const string LeagueSuffix = " League";

    public static string YES => Texts.Get(Say.YesAnswer);

    public static string NO => Texts.Get(Say.NoAnswer);

    public static string OK => Texts.Get(Say.Ok);

    public static string CANCEL => Texts.Get(Say.CancelQuestion);

    public static string ItemOwned(bool owned) => Texts.Get(owned ? Say.Owned : Say.NotOwned);

    public static string GetMenuTitle(string main, string sub) => $"{Texts.Get(main)} - {Texts.Get(sub)}";

    /// <summary>Empty for a league that does not exist.</summary>
    public static string LeagueName(int league) => TableUtil.Find<BS_LEAGUETABLE>(league) is { } row ? Texts.Get(row.league_Name) : "";

    public static string MyLeagueName => LeagueName(NetData.Instant.AccountProfile.account.grade);

    public static string LeagueNameNoSuffix(int league)
    {
        var name = LeagueName(league);
        var end = name.LastIndexOf(LeagueSuffix, StringComparison.Ordinal);
        return end > 0 ? name[..end] : name;
    }

    public static string SingleMissionMoneyName(int money, int amount) => money switch
    {
        1 => Texts.Get(Say.GoldAsMoney),
        2 => Texts.Get(amount == 1 ? Say.Diamond : Say.Diamonds),
        3 => Texts.Get(Say.CrystalsAsMoney),
        5 => Texts.Get(Say.PvpCoinsAsMoney),
        10 => Texts.Get(Say.ClubPoints),
        _ => "",
    };

    /// <summary>Empty for real money: its price names the currency.</summary>
    public static string ShopPaymentTypeLocalize(ESHOP_PAYMENT_TYPE type) => type switch
    {
        ESHOP_PAYMENT_TYPE.GOLD => Texts.Get(Say.GoldAsMoney),
        ESHOP_PAYMENT_TYPE.GEM => Texts.Get(Say.Diamonds),
        ESHOP_PAYMENT_TYPE.CRYSTAL => Texts.Get(Say.CrystalsAsMoney),
        ESHOP_PAYMENT_TYPE.PVPCOIN => Texts.Get(Say.PvpCoinsAsMoney),
        _ => "",
    };

    /// <summary>Name of a place by its telephone prefix; a place without a name is its number.</summary>
    public static string ProcessLocation(int location) => location switch
    {
        0 or 2 => Texts.Get(Say.Seoul),
        31 => Texts.Get(Say.Gyeonggi),
        32 => Texts.Get(Say.Incheon),
        33 => Texts.Get(Say.Gangwon),
        41 => Texts.Get(Say.Chungnam),
        42 => Texts.Get(Say.Daejeon),
        43 => Texts.Get(Say.Chungbuk),
        51 => Texts.Get(Say.Busan),
        52 => Texts.Get(Say.Ulsan),
        53 => Texts.Get(Say.Daegu),
        54 => Texts.Get(Say.Gyeongbuk),
        55 => Texts.Get(Say.Gyeongnam),
        61 => Texts.Get(Say.Jeonnam),
        62 => Texts.Get(Say.Gwangju),
        63 => Texts.Get(Say.Jeonbuk),
        64 => Texts.Get(Say.Jeju),
        99 => Texts.Get(Say.Elsewhere),
        _ => location.ToString(CultureInfo.InvariantCulture),
    };
}

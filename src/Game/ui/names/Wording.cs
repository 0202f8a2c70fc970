using System.Globalization;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Ui.Names;

/// <summary>Names and labels in the player's language.</summary>
public static class Wording
{
    const string LeagueSuffix = " League";

    public static string YES => Texts.Get("30000003");

    public static string NO => Texts.Get("30000004");

    public static string OK => Texts.Get("10200006");

    public static string CANCEL => Texts.Get("30000007");

    public static string ItemOwned(bool owned) => Texts.Get(owned ? "22000036" : "22000037");

    public static string GetMenuTitle(string main, string sub) => $"{Texts.Get(main)} - {Texts.Get(sub)}";

    /// <summary>Empty for a league that does not exist.</summary>
    public static string LeagueName(int league) => TableUtil.Find<BS_LEAGUETABLE>(league) is { } row ? Texts.Get(row.league_Name) : "";

    /// <summary>The same for the signed-in player.</summary>
    public static string MyLeagueName => LeagueName(NetData.Instant.AccountProfile.account.grade);

    public static string LeagueNameNoSuffix(int league)
    {
        var name = LeagueName(league);
        var end = name.LastIndexOf(LeagueSuffix, StringComparison.Ordinal);
        return end > 0 ? name[..end] : name;
    }

    public static string SingleMissionMoneyName(int money) => money switch
    {
        1 => Texts.Get("12500003"),
        2 => Texts.Get("12500002"),
        3 => Texts.Get("22000383"),
        5 => Texts.Get("22000293"),
        10 => Texts.Get("22000693"),
        _ => "",
    };

    /// <summary>Empty for real money: its price names the currency.</summary>
    public static string ShopPaymentTypeLocalize(ESHOP_PAYMENT_TYPE type) => type switch
    {
        ESHOP_PAYMENT_TYPE.GOLD => Texts.Get("12500003"),
        ESHOP_PAYMENT_TYPE.GEM => Texts.Get("12500002"),
        ESHOP_PAYMENT_TYPE.CRYSTAL => Texts.Get("22000383"),
        ESHOP_PAYMENT_TYPE.PVPCOIN => Texts.Get("22000293"),
        _ => "",
    };

    /// <summary>Name of a place by its telephone prefix; a place without a name is its number.</summary>
    public static string ProcessLocation(int location) => location switch
    {
        0 or 2 => Texts.Get("10000011"),
        31 => Texts.Get("10000018"),
        32 => Texts.Get("10000014"),
        33 => Texts.Get("10000019"),
        41 => Texts.Get("10000021"),
        42 => Texts.Get("10000016"),
        43 => Texts.Get("10000020"),
        51 => Texts.Get("10000012"),
        52 => Texts.Get("10000017"),
        53 => Texts.Get("10000013"),
        54 => Texts.Get("10000024"),
        55 => Texts.Get("10000025"),
        61 => Texts.Get("10000023"),
        62 => Texts.Get("10000015"),
        63 => Texts.Get("10000022"),
        64 => Texts.Get("10000026"),
        99 => Texts.Get("10000027"),
        _ => location.ToString(CultureInfo.InvariantCulture),
    };
}

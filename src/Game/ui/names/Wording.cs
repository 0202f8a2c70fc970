/*
 * Turns numbers and types from the game's data into words that the player reads. Nothing is stored
 * here: each call asks Texts again, so no label is kept from an earlier language.
 */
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

    /// <summary>Empty for a league that does not exist.</summary>
    public static string LeagueName(int league) => TableUtil.Find<BS_LEAGUETABLE>(league) is { } row ? Texts.Get(row.league_Name) : "";

    public static string MyLeagueName => LeagueName(NetData.Instant.AccountProfile.account.grade);

    public static string LeagueNameNoSuffix(int league)
    {
        var name = LeagueName(league);
        // Finds where the last suffix starts, which is 4 in "Gold League", so that "Gold" is left.
        // Names without the suffix give -1 and stay whole, as does the empty name of an unknown
        // league.
        var end = name.LastIndexOf(LeagueSuffix, StringComparison.Ordinal);
        return end > 0 ? name[..end] : name;
    }

    /// <summary>
    /// The amount matters only for diamonds: 1 gives the singular, and any other amount, even 0,
    /// the plural. A kind of money that isn't listed gives an empty text.
    /// </summary>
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
}

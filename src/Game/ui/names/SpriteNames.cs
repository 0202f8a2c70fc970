using Felthaven.Core;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Ui.Names;

/// <summary>Sprites of grades, leagues, emblems and money.</summary>
public static class SpriteNames
{
    /// <summary>Emblem of a league; leagues count from 101, and 0 stands for the highest.</summary>
    public static string GradeSprite(int league) => UIDefine.GradeSpritePrefix + (league == 0 ? 7 : league - UIDefine.LeagueStartIndex);

    /// <summary>Emblem of the signed-in player's league.</summary>
    public static string MyGradeSprite => GradeSprite(NetData.Instant.AccountProfile.account.grade);

    /// <summary>Cues have six grades, but there are frames for only four.</summary>
    public static string ItemGradeSpriteForCues(int grade) => UIDefine.ItemGradeSpritePrefix + grade switch
    {
        1 or 2 => 1,
        3 or 4 or 5 => 3,
        6 => 4,
        _ => Unlisted(grade, 4),
    };

    public static string ClubEmblemSprite(int emblem) => UIDefine.ClubEmblemPrefix + (emblem >= 1000 ? emblem - 1000 : 1);

    /// <summary>Flag of a country; for 0 the default flag of clubs, for an unknown country nothing.</summary>
    public static string FlagSprite(int country) =>
        TableUtil.Find<BS_COUNTRY_TABLE>(country == 0 ? UIDefine.ClubDefaultFlag : country)?.FlagName ?? "";

    /// <summary>Empty for real money, and for a product that isn't on sale.</summary>
    public static string ShopPaymentTypeSprite(BS_SHOPTABLE? product) => product?.shop_PaymentType switch
    {
        ESHOP_PAYMENT_TYPE.GOLD => "gold_single",
        ESHOP_PAYMENT_TYPE.GEM => "diamond_single",
        ESHOP_PAYMENT_TYPE.CRYSTAL => UIDefine.CrystalSprite,
        ESHOP_PAYMENT_TYPE.PVPCOIN => UIDefine.PVPCoinSprite,
        _ => "",
    };

    internal static T Unlisted<T>(int value, T instead)
    {
        Log.Message($"No sprite is meant for {value}; {instead} stands in.");
        return instead;
    }
}

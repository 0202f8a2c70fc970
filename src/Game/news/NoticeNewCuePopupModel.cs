using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.News;

/// <summary>Finds cues that players are told of: those that a new level has opened, and free ones.</summary>
public sealed class NoticeNewCuePopupModel : MenuModel<NoticeNewCuePopupModel>
{
    /// <summary>Cues for level 1 are in the shop from the start, so they are never new.</summary>
    const int FirstLevel = 2;

    /// <summary>The free cue that is offered to the player.</summary>
    public ShopProductsData? trialCueData { get; private set; }

    /// <summary>Preference with a switch for each of the <see cref="Levels"/>: whether its cues were shown to this player.</summary>
    static string Seen => $"TermOfShop_{NetData.Instant.GetMySerialID()}{PlayerSetting.Instant.NameEnd}";

    static IEnumerable<BS_SHOPTABLE> Sold => TableUtil.All<BS_SHOPTABLE>().Where(static row => row.shop_Type == ESHOP_SHOP_TYPE.CUE);

    /// <summary>Levels that open cues in the shop.</summary>
    static int[] Levels => [.. Sold.Select(static row => row.shop_Condition_Lv).Distinct().Order()];

    /// <summary>The highest level with new cues that the player has reached; 0 for none.</summary>
    static int Latest => Levels.LastOrDefault(static level => level >= FirstLevel && level <= NetData.Instant.AccountProfile.account.lv);

    /// <summary>The cues that the level <see cref="Latest"/> has opened.</summary>
    public static List<CueData> GetNewCueListData()
    {
        int latest = Latest;
        if (latest == 0) return [];
        IEnumerable<BS_SHOPTABLE> opened = Sold.Where(row => row.shop_Condition_Lv == latest);
        return [.. opened.Select(static row => CueModel.CreateShopCueData(row.shop_CueIndex, row.shop_Param_1))];
    }

    public static bool CheckNoticeNewCue() =>
        PrefsX.GetBool("LEVEL_UP_POPUP_SHOW") && Latest is > 0 and var latest
        && !PrefsX.GetBoolArray(Seen).ElementAtOrDefault(Array.IndexOf(Levels, latest));

    /// <summary>Remembers that the new cues were shown, so that the next level doesn't announce them again.</summary>
    public static void MarkSeen()
    {
        int latest = Latest;
        PrefsX.SetBoolArray(Seen, [.. Levels.Select(level => level <= latest)]);
    }

    /// <summary>The cue that this product of the shop contains.</summary>
    public static CueData CueOf(ShopProductsData product) =>
        CueModel.CreateShopCueData(product.data.shop_CueIndex, product.data.shop_Param_1);

    /// <summary>Looks for a free cue that is better than the player's own, and returns whether there is one.</summary>
    public static bool CheckNoticeTrialCue()
    {
        if (CueModel.MyCue.ThisCueData is not { } own) return false;
        ShopProductsData? better = ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.NORMAL).Find(product =>
            product is { data: { shop_Type: ESHOP_SHOP_TYPE.CUE, shop_PaymentCost: 0 }, remainBuyCount: > 0 }
            && IsBetter(CueOf(product), own));
        if (better != null) Instant.trialCueData = better;
        return better != null;
    }

    static bool IsBetter(CueData offered, CueData own) =>
        offered.Rareness > own.Rareness || (offered.Rareness == own.Rareness && offered.Grade > own.Grade);
}

using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.News;

/// <summary>Cues of which a player should hear: a new level has opened them, or they cost nothing.</summary>
public sealed class NoticeNewCuePopupModel : MenuModel<NoticeNewCuePopupModel>
{
    /// <summary>Beginners see these from the start.</summary>
    const int FirstLevel = 2;

    /// <summary>The free cue that is offered.</summary>
    public ShopProductsData? trialCueData { get; private set; }

    /// <summary>Those that came with the last level that has brought any.</summary>
    public static List<CueData> GetNewCueListData()
    {
        int level = NetData.Instant.AccountProfile.account.lv;
        var latest = TableUtil.All<BS_SHOPTABLE>()
            .Where(row => row.shop_Type == ESHOP_SHOP_TYPE.CUE && row.shop_Condition_Lv >= FirstLevel && row.shop_Condition_Lv <= level)
            .GroupBy(static row => row.shop_Condition_Lv)
            .MaxBy(static cues => cues.Key);
        return [.. latest?.Select(static row => CueModel.CreateShopCueData(row.shop_CueIndex, row.shop_Param_1)) ?? []];
    }

    public static bool CheckNoticeNewCue() => PrefsX.GetBool("LEVEL_UP_POPUP_SHOW") && GetNewCueListData().Count > 0;

    /// <summary>The cue that is offered, with all that it can become.</summary>
    public static CueData CueOf(ShopProductsData product)
    {
        CueData cue = CueModel.CreateShopCueData(product.data.shop_CueIndex, product.data.shop_Param_1);
        cue.CurrLvl = cue.MaxLvl;
        return cue;
    }

    /// <summary>A cue for nothing that is better than the player's own.</summary>
    public static bool CheckNoticeTrialCue()
    {
        if (CueModel.MyCue.ThisCueData is not { } own) return false;
        ShopProductsData? better = ShopProducts.Instant.GetDataList(ESHOP_SHOP_GROUP.NORMAL).Find(product =>
            product is { data: { shop_Type: ESHOP_SHOP_TYPE.CUE, shop_PaymentCost: 0 }, remainBuyCount: > 0 } && IsBetter(CueOf(product), own));
        if (better != null) Instant.trialCueData = better;
        return better != null;
    }

    static bool IsBetter(CueData offered, CueData own) =>
        offered.Rareness > own.Rareness || (offered.Rareness == own.Rareness && offered.CurrLvl > own.CurrLvl);
}

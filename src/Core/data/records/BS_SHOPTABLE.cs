namespace Felthaven.Core.Data.Records;

/// <summary>Something that can be bought.</summary>
[Table("Shop")]
public partial class BS_SHOPTABLE : BS_BASE_DATA
{
    public string shop_Memo { get; init; } = "";
    [Text] public int shop_Desc { get; init; }
    public ESHOP_SHOP_GROUP shop_Group { get; init; }
    public ESHOP_SHOP_TYPE shop_Type { get; init; }

    /// <summary>For products that cost real money: the store that sells them. This game has only store 0.</summary>
    public int shop_OSType { get; init; }

    public int shop_TabName { get; init; }
    public int shop_TabOrder { get; init; }
    [Row(typeof(BS_LVLTABLE))] public int shop_Condition_Lv { get; init; }

    [Thing(nameof(shop_Type), ThingKinds.Goods)] public int shop_ItemIndex { get; init; }

    public int shop_Param_1 { get; init; }
    public int shop_Param_2 { get; init; }
    public int shop_CoinValue { get; init; }
    public int shop_GoldValue { get; init; }
    public int shop_GemValue { get; init; }
    public int shop_CrystalValue { get; init; }
    public int shop_AdditionalValue { get; init; }

    /// <summary>3 sells at the lower shop_DailyBuyCost until the day's purchases are used up, then at the usual price.</summary>
    public int DailyBuyType { get; init; }

    public int shop_DailyBuy { get; init; }
    public int shop_DailyBuyCost { get; init; }
    public ESHOP_PAYMENT_TYPE shop_PaymentType { get; init; }

    /// <summary>The price; real money is in hundredths.</summary>
    public float shop_PaymentCost { get; init; }

    public int shop_DiscountRate { get; init; }
    public string shop_PackImage { get; init; } = "";

    public int shop_CueIndex => shop_ItemIndex;
    public int shop_MaterialIndex => shop_ItemIndex;
    public int shop_CuePieceIndex => shop_ItemIndex;
    public int shop_MessagePackIndex => shop_ItemIndex;
    public int shop_BoxIndex => shop_ItemIndex;
}

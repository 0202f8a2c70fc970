using Felthaven.Core.Data.Records;
using Felthaven.Server.Orders;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Shop;

/// <summary>What the shop sells to everybody.</summary>
public sealed class Assortment : Kept
{
    /// <summary>No menu uses chips and the like yet, so nobody should pay for them.</summary>
    public bool HasMaterials { get; set; }

    [Order("sells chips and other materials, which no menu uses yet")]
    public static void SellMaterials(Work work, bool isOn) => work.Get<Assortment>().HasMaterials = isOn;

    public bool Holds(BS_SHOPTABLE row) => row.shop_PaymentType == ESHOP_PAYMENT_TYPE.REALMONEY
        ? row.shop_OSType == 0 && Work.Get<TestStore>().IsOpen
        : HoldsForGameMoney(row);

    bool HoldsForGameMoney(BS_SHOPTABLE row) => (row.shop_Group, row.shop_Type) switch
    {
        (_, ESHOP_SHOP_TYPE.MATERIAL) => HasMaterials,
        (ESHOP_SHOP_GROUP.NORMAL or ESHOP_SHOP_GROUP.CRYSTAL, ESHOP_SHOP_TYPE.CUE) => true,
        (ESHOP_SHOP_GROUP.PVP or ESHOP_SHOP_GROUP.DAILY, ESHOP_SHOP_TYPE.CUE_PIECE or ESHOP_SHOP_TYPE.MESSAGEPACK) => true,
        (ESHOP_SHOP_GROUP.DAILY, ESHOP_SHOP_TYPE.DAILY_RENEW) => true,
        (ESHOP_SHOP_GROUP.CHEST, ESHOP_SHOP_TYPE.CHEST) => true,
        _ => false,
    };
}

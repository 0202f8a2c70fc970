using Felthaven.Core.Data.Records;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Shop;

/// <summary>What the shop sells to everybody.</summary>
[StorageName("Assortment")]
public sealed class Assortment : Entity
{
    const long Week = 7 * TimeSpan.TicksPerDay;

    /// <summary>Whether chips and other materials are on sale. Normally they aren't, since no menu uses them yet.</summary>
    public bool HasMaterials { get; set; }

    [Command("whether the shop sells chips and other materials, which no menu uses yet")]
    public static void SellMaterials(RequestContext context, bool isOn) => context.Get<Assortment>().HasMaterials = isOn;

    /// <summary>Percent off, by row.</summary>
    public Dictionary<int, int> Sales { get; set; } = [];

    [Command("lowers the price of a row of the shop by some percent; 0 ends it")]
    public static void Sale(RequestContext context, int shopRow, int percent) =>
        context.Get<Assortment>().Sales[context.Row<BS_SHOPTABLE>(shopRow).index] = Math.Clamp(percent, 0, 99);

    /// <summary>In percent. Unless a command has begun a sale, only the cue of the week is cheaper.</summary>
    public int DiscountOf(BS_SHOPTABLE row)
    {
        const int Usual = 30;
        return Sales.TryGetValue(row.index, out int percent) ? percent : row.index == CueOfTheWeek ? Usual : 0;
    }

    /// <summary>
    /// Seconds until the next cue of the week takes over; 0 for all other rows, and for a cue whose discount a command has set.
    /// </summary>
    public long TurnOf(BS_SHOPTABLE row) =>
        row.index == CueOfTheWeek && !Sales.ContainsKey(row.index) ? (Week - Context.Now.Ticks % Week) / TimeSpan.TicksPerSecond : 0;

    public bool Holds(BS_SHOPTABLE row) => row.shop_PaymentType == ESHOP_PAYMENT_TYPE.REALMONEY
        ? row.shop_OSType == 0 && Context.Get<TestStore>().IsOpen
        : HoldsForGameMoney(row);

    int CueOfTheWeek
    {
        get
        {
            BS_SHOPTABLE[] cues =
            [
                .. Context.Data.Tables.Rows<BS_SHOPTABLE>()
                    .Where(static row => row is { shop_Type: ESHOP_SHOP_TYPE.CUE, shop_PaymentType: ESHOP_PAYMENT_TYPE.GEM }),
            ];
            // Day 0 was a Monday, so the cue changes on Mondays.
            return cues[Context.Now.Ticks / Week % cues.Length].index;
        }
    }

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

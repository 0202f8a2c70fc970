using Felthaven.Core.Data.Records;

namespace Felthaven.Core.Data.Views;

public sealed class ShopShelves(DocumentTable tables)
{
    /// <summary>What the ordinary shop sells, by kind, in the order of the rows' numbers.</summary>
    public Dictionary<BS_DATA.ESHOP_SHOP_TYPE, List<BS_SHOPTABLE>> ShopTableByType { get; } = tables.Rows<BS_SHOPTABLE>()
        .Where(row => row.shop_Group == BS_DATA.ESHOP_SHOP_GROUP.NORMAL)
        .GroupBy(row => row.shop_Type)
        .ToDictionary(group => group.Key, group => group.OrderBy(row => row.index).ToList());
}

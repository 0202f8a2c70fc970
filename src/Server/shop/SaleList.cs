/*
 * Sends a player the current offers of the shop in pages, followed by a message that ends the
 * list. This happens when the client asks, after a renewal of the daily goods, and for players
 * online when the test store opens or closes.
 */
namespace Felthaven.Server.Shop;

static class SaleList
{
    const int RowsAPage = 50;

    [Answers]
    public static void Load(RequestContext context, rq_item_sale_data _) => Send(context.Player);

    /// <summary>Sends all that is on sale, even what this player can't buy any more.</summary>
    public static void Send(Player player)
    {
        int page = 0;
        // 120 offers make pages 0, 1 and 2 with 50, 50 and 20 rows. Without offers only the end
        // message goes out.
        foreach (Offer[] offers in player.Customer.Offers().Chunk(RowsAPage))
        {
            // Place i in each list belongs to the same offer. The client can send shopSerial back
            // when buying, where Purchases compares it with the offer of that moment.
            player.Send(new rs_item_sale_data_list
            {
                pageIndex = page++,
                shopSerial = [.. offers.Select(offer => offer.Serial)],
                shopIndex = [.. offers.Select(offer => offer.Row.index)],
                shopGroupType = [.. offers.Select(offer => (int)offer.Row.shop_Group)],
                remainUpdateTime = [.. offers.Select(offer => offer.Renewal)],
                remainPeriodTime = [.. offers.Select(offer => offer.Period)],
                remainBuyCount = [.. offers.Select(offer => offer.Left)],
                maxBuyCount = [.. offers.Select(offer => offer.Most)],
                discountCost = [.. offers.Select(static offer => offer.Discount > 0 ? (int)offer.Price : 0)],
                discountRate = [.. offers.Select(static offer => offer.Discount)],
                hotSale = [.. offers.Select(static offer => (sbyte)(offer.Discount > 0 ? 1 : 0))],
            });
        }

        player.Send(new rs_item_sale_data_list_end());
    }
}

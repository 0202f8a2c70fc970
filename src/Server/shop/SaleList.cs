namespace Felthaven.Server.Shop;

static class SaleList
{
    const int RowsAPage = 50;

    [Answers]
    public static void Load(Work work, rq_item_sale_data _) => Tell(work);

    /// <summary>All that the player can buy now, and all that he could buy if he hadn't already.</summary>
    public static void Tell(Work work)
    {
        int page = 0;
        foreach (Offer[] offers in work.Player.Customer.Offers().Chunk(RowsAPage))
        {
            work.Answer(new rs_item_sale_data_list
            {
                pageIndex = page++,
                shopSerial = [.. offers.Select(offer => offer.Serial)],
                shopIndex = [.. offers.Select(offer => offer.Row.index)],
                shopGroupType = [.. offers.Select(offer => (int)offer.Row.shop_Group)],
                remainUpdateTime = [.. offers.Select(offer => offer.Renewal)],
                remainPeriodTime = [.. offers.Select(offer => offer.Period)],
                remainBuyCount = [.. offers.Select(offer => offer.Left)],
                maxBuyCount = [.. offers.Select(offer => offer.Row.shop_DailyBuy)],
                discountCost = [.. offers.Select(_ => 0)],
                discountRate = [.. offers.Select(_ => 0)],
                hotSale = [.. offers.Select(_ => (sbyte)0)],
            });
        }

        work.Answer(new rs_item_sale_data_list_end());
    }

    /// <summary>Nothing is sold for real money.</summary>
    [Answers(BeforeLogin = true)]
    public static void StoreProducts(Work work, rq_inapp_sale_data _) => work.Answer(new rs_inapp_sale_data());

    [Answers]
    public static void StoreKey(Work work, rq_inappcode _) => work.Answer(new rs_inappcode());
}

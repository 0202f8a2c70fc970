namespace Felthaven.Server.Shop;

static class SaleList
{
    [Answers]
    public static void Load(Work work, rq_item_sale_data _) => work.Answer(new rs_item_sale_data_list_end());

    /// <summary>Nothing is sold for real money.</summary>
    [Answers(BeforeLogin = true)]
    public static void StoreProducts(Work work, rq_inapp_sale_data _) => work.Answer(new rs_inapp_sale_data());

    [Answers]
    public static void StoreKey(Work work, rq_inappcode _) => work.Answer(new rs_inappcode());
}

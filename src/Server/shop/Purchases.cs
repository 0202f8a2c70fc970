namespace Felthaven.Server.Shop;

static class Purchases
{
    [Answers]
    public static void Buy(Work work, rq_purchase_item _) => Sell(work);

    [Answers]
    public static void BuySeveral(Work work, rq_purchase_item_amount _) => Sell(work);

    /// <summary>So far the sale list is empty.</summary>
    static void Sell(Work work)
    {
        int why = work.Get<NextPurchase>().Take() ?? (int)Refusal.NotOnSale;
        work.Answer(new rs_error { cmd = why });
    }
}

namespace Felthaven.Server.Shop;

/// <summary>Lets a developer have the next purchase refused, whichever player makes it.</summary>
public sealed class NextPurchase : TransientEntity
{
    public int? Refusal { get; set; }

    [Command("refuses the next purchase: 2 coins short, 3 diamonds short, 58 not for sale here, 65 sold out")]
    public static void RefusePurchase(RequestContext context, int why = 65) => context.Get<NextPurchase>().Refusal = why;

    public int? Take()
    {
        int? refusal = Refusal;
        Refusal = null;
        return refusal;
    }
}

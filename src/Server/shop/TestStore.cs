using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Notices;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Shop;

/// <summary>
/// Stands in for a store that takes real money, so that such purchases can be tried out. It takes no money, and is closed until a developer
/// opens it.
/// </summary>
[StorageName("TestStore")]
public sealed class TestStore : Entity
{
    const string ProductPrefix = "felthaven.";
    const byte Granted = 0, NoTransaction = 1;
    const float Hundredths = 100f;

    public bool IsOpen { get; set; }

    /// <summary>The client's own store signs receipts with this.</summary>
    public string Key { get; set; } = "";

    [Command("whether the test store is open, in which games started with \"--store test\" buy without money")]
    public static void OpenStore(RequestContext context, bool isOpen)
    {
        TestStore store = context.Get<TestStore>();
        store.IsOpen = isOpen;
        store.Key = isOpen ? Convert.ToHexString(RandomNumberGenerator.GetBytes(16)) : "";
        context.ForOnlinePlayers(static player =>
        {
            TestStore store = player.Context.Get<TestStore>();
            player.Send(store.Products());
            player.Send(new rs_inappcode { inappcode = store.Key });
            SpecialOffers.SendDeals(player);
            Events.Send(player);
            SaleList.Send(player);
        });
    }

    [Answers(BeforeLogin = true)]
    public static void SendProducts(RequestContext context, rq_inapp_sale_data _) => context.Answer(context.Get<TestStore>().Products());

    [Answers]
    public static void SendKey(RequestContext context, rq_inappcode _) =>
        context.Answer(new rs_inappcode { inappcode = context.Get<TestStore>().Key });

    /// <summary>Begins a purchase. The client's own store takes over from here, and the client comes back with a receipt.</summary>
    public static void Begin(Player buyer, BS_SHOPTABLE row)
    {
        long number = buyer.Context.NewSerial();
        StoreTransaction transaction = buyer.Context.Get<StoreTransaction>(number);
        (transaction.Buyer, transaction.Row) = (buyer.Serial, row.index);
        buyer.Send(new rs_open_transaction
        {
            tranid = (int)number,
            itemcode = row.index.ToString(CultureInfo.InvariantCulture),
            marketpid = ProductOf(row),
            receiverid = buyer.Serial,
        });
    }

    [Answers]
    public static void Confirm(RequestContext context, rq_confirm_inapp_google asked) => Settle(context, asked.receipt, asked.signature);

    [Answers]
    public static void ConfirmPresent(RequestContext context, rq_confirm_inapp_google_promotion asked) =>
        Settle(context, asked.receipt, asked.signature);

    /// <summary>Forgets a purchase that was cancelled or has failed in the client's own store.</summary>
    [Answers]
    public static void Close(RequestContext context, rq_close_transaction asked)
    {
        StoreTransaction transaction = context.Get<StoreTransaction>(asked.tranid);
        if (transaction.Buyer == context.Player.Serial && !transaction.IsDelivered) context.Remove(transaction);
    }

    /// <summary>Hands over the goods, once. They go to the buyer, even if another player sends the receipt.</summary>
    static void Settle(RequestContext context, string receipt, string signature)
    {
        if (context.Get<TestStore>().Read(receipt, signature) is not { } paid
            || context.Get<StoreTransaction>(paid.tranid) is not { Row: > 0 } transaction)
        {
            context.Answer(new rs_confirm_inapp_result { result = NoTransaction });
            return;
        }

        BS_SHOPTABLE row = context.Row<BS_SHOPTABLE>(transaction.Row);
        // Also for goods that were handed over before, or the client would report the purchase for ever.
        context.Answer(new rs_confirm_inapp_google { signeddata = receipt });
        context.Answer(new rs_confirm_inapp_result
        {
            result = transaction.IsDelivered ? NoTransaction : Granted,
            itemcode = row.index.ToString(CultureInfo.InvariantCulture),
            marketpid = paid.productId,
            tranid = paid.tranid,
            gemcount = row.shop_GemValue,
            currency = "USD",
            price = row.shop_PaymentCost / Hundredths,
            receiverid = transaction.Buyer,
        });
        if (transaction.IsDelivered) return;
        transaction.IsDelivered = true;
        Player buyer = context.PlayerOf(transaction.Buyer);
        buyer.Customer.Note(row, 1);
        Purchases.Confirm(buyer, row, Delivery.Hand(buyer, row, 1));
    }

    static string ProductOf(BS_SHOPTABLE row) => string.Create(CultureInfo.InvariantCulture, $"{ProductPrefix}{row.index}");

    rs_inapp_sale_data Products()
    {
        if (!IsOpen) return new rs_inapp_sale_data();
        BS_SHOPTABLE[] rows =
        [
            .. Context.Data.Tables.Rows<BS_SHOPTABLE>()
                .Where(row => row is { shop_PaymentType: ESHOP_PAYMENT_TYPE.REALMONEY, shop_OSType: 0 }),
        ];
        return new rs_inapp_sale_data { shopIndex = [.. rows.Select(row => row.index)], pid = [.. rows.Select(ProductOf)] };
    }

    Receipt? Read(string receipt, string signature)
    {
        byte[] expected = HMACSHA256.HashData(Encoding.UTF8.GetBytes(Key), Encoding.UTF8.GetBytes(receipt));
        if (!IsOpen || !CryptographicOperations.FixedTimeEquals(expected, Bytes(signature))) return null;
        try
        {
            return JsonSerializer.Deserialize<Receipt>(receipt);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static byte[] Bytes(string signature)
    {
        byte[] bytes = new byte[HMACSHA256.HashSizeInBytes];
        return Convert.FromHexString(signature, bytes, out _, out _) == System.Buffers.OperationStatus.Done ? bytes : [];
    }

    /// <summary>As the client's own store writes it.</summary>
    sealed record Receipt(string orderId, int tranid, string productId);
}

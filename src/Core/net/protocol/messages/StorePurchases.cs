/*
 * Carries purchases through an app store, from opening a transaction to its result, and the use of
 * coupons. rs_open_transaction hands out a tranid, and the requests that confirm, verify or close
 * the purchase send it back, so it has to be kept until the transaction is closed. The confirm
 * requests bring the store's receipt, and rs_confirm_inapp_result tells what was credited.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x6E00)]
public sealed partial class rq_inappcode;

[Message(0x6E01)]
public sealed partial class rs_inappcode
{
    [Secret] public string inappcode;
}

[Message(0x6E02, NeverSent = true)]
public sealed partial class rq_open_transaction
{
    public sbyte market;
    public string itemcode;
    public long receiverid;
}

[Message(0x6E03)]
public sealed partial class rs_open_transaction
{
    public byte result;
    public int tranid;
    /// <summary>
    /// The request names the item by itemcode only. This answer adds marketpid, the name that the
    /// confirm and verify requests use for it, so the transaction must be opened first.
    /// </summary>
    public string itemcode, marketpid;
    public long receiverid;
}

[Message(0x6E04)]
public sealed partial class rq_close_transaction
{
    public int tranid;
    public sbyte resultcode;
}

[Message(0x6E05)]
public sealed partial class rs_confirm_inapp_result
{
    public byte result;
    public string itemcode, marketpid;
    public int tranid, gemcount;
    public string currency;
    /// <summary>
    /// Counted in currency, so it means nothing without it. As a float it is not exact: 0.99
    /// becomes about 0.9900000095, so round it before showing or comparing it.
    /// </summary>
    public float price;
    public long receiverid;
    public string nickname;
}

[Message(0x6E07)]
public sealed partial class rq_confirm_inapp_google
{
    public sbyte market;
    public string marketpid;
    public int tranid;
    /// <summary>
    /// In Google Play the signature is made over the exact text of the purchase data. Pass receipt
    /// on unchanged: parsed and written anew, it would no longer match.
    /// </summary>
    [Secret] public string receipt, signature;
}

[Message(0x6E08, NeverSent = true)]
public sealed partial class rq_confirm_inapp_ios
{
    public string marketpid;
    public int tranid;
    /// <summary>
    /// Stands alone, without the signature that goes with a Google receipt. There is no market
    /// field either, as the message itself settles which store is meant.
    /// </summary>
    [Secret] public string receipt;
}

[Message(0x6E09, NeverSent = true)]
public sealed partial class rq_verify_iap_receipt
{
    public sbyte market;
    public string marketpid;
    public int tranid;
    [Secret] public string receipt, auxinfo;
    public long receiverid;
}

[Message(0x6E0A, NoDecoder = true)]
public sealed partial class rs_verify_iap_receipt
{
    public int result;
    public string marketpid;
    public int tranid;
    public sbyte market;
    [Secret] public string receipt;
    public string marketorderid;
    public long receiverid;
}

[Message(0x6E0B)]
public sealed partial class rs_confirm_inapp_google
{
    /// <summary>
    /// Signed, unlike the byte in rs_open_transaction and rs_confirm_inapp_result. The same eight
    /// bits that are -1 here would read as 255 there, so don't compare the codes directly.
    /// </summary>
    public sbyte result;
    [Secret] public string signeddata;
}

[Message(0x6E0C)]
public sealed partial class rq_confirm_inapp_google_promotion
{
    public sbyte market;
    public string marketpid;
    public int tranid;
    [Secret] public string receipt, signature;
}

[Message(0x6E14)]
public sealed partial class rq_use_coupon
{
    [Secret] public string couponcode;
}

[Message(0x6E15)]
public sealed partial class rs_use_coupon
{
    public sbyte result;
    public int couponGroup;
}

[Message(0x6E16, NeverSent = true)]
public sealed partial class rq_coupon_all;

/*
 * Carries the registration of a device for push messages, and requests marked NeverSent that send
 * a push or manage groups and checks. The game registers with an id and its system, and the answer
 * gives only a result.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

// osType is 100 on Android, 200 on iPhone (as an unsigned byte), otherwise 0.
[Message(0x5B01)]
public sealed partial class rq_register_push
{
    [Secret] public string registeredId;
    /// <summary>
    /// 200 doesn't fit in an sbyte and is held as 200 - 256 = -56, so comparing the field with 200
    /// is always false. Cast it to byte first; 100 is the same either way.
    /// </summary>
    public sbyte osType;
}

[Message(0x5B02)]
public sealed partial class rs_register_push
{
    public sbyte result;
}

[Message(0x5B03)]
public sealed partial class rq_unregister_push;

[Message(0x5B04)]
public sealed partial class rs_unregister_push
{
    public sbyte result;
}

[Message(0x5B06, NeverSent = true)]
public sealed partial class rq_send_push
{
    public long userid;
    public int groupid;
    public byte badge;
    public string sound;
    public int timeafter;
    public string message;
    public sbyte osType, dupcheck;
}

[Message(0x5B07, NeverSent = true)]
public sealed partial class rq_register_push_group
{
    public long userid;
    /// <summary>
    /// Membership is the pair of userid and groupid, and rq_unregister_push_group needs both as
    /// well.
    /// </summary>
    public int groupid;
}

[Message(0x5B08, NeverSent = true)]
public sealed partial class rq_unregister_push_group
{
    public long userid;
    public int groupid;
}

[Message(0x5B13, NeverSent = true)]
public sealed partial class rq_set_push_check
{
    public long userid;
    public sbyte check;
}

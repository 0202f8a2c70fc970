/*
 * Carries the search for an opponent: a register request enters a battleStage, rs_pvp_matched
 * tells that one was found, and rq_pvp_unregister gives up the search.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE601)]
public sealed partial class rq_pvp_register
{
    public int battleStage;
}

[Message(0xE602)]
public sealed partial class rs_pvp_register
{
    public int result;
}

[Message(0xE603)]
public sealed partial class rs_pvp_matched;

[Message(0xE60A)]
public sealed partial class rq_pvp_unregister;

[Message(0xE60B)]
public sealed partial class rs_pvp_unregister;

[Message(0xE60C)]
public sealed partial class rs_pvp_entry_fee
{
    public long havingMoney, entryFee;
}

[Message(0xE677)]
public sealed partial class rq_pvp_register_b
{
    /// <summary>
    /// Unlike rq_pvp_register, this one also names an eventStage.
    /// </summary>
    public int battleStage, eventStage;
}

[Message(0xE701)]
public sealed partial class rq_pvp_register_geomatch
{
    public int stageindex;
    public sbyte gameparam;
    /// <summary>
    /// A float is precise enough here: near 127 degrees its steps are about 0.0000076, less than a
    /// metre on the ground.
    /// </summary>
    [Secret] public float latitude, longitude;
}

[Message(0xE702)]
public sealed partial class rs_pvp_register_geomatch
{
    public sbyte result;
}

namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x6F0B, NeverSent = true)]
public sealed partial class rq_load_ai_player;

[Message(0xE64A)]
public sealed partial class rq_enter_single_game
{
    public sbyte type;
    public short stageid;
}

// How far the player has got in the current stage; stageid is 0 for none.
[Message(0xE655)]
public sealed partial class rs_enter_single_game
{
    public short groupid, stageid;
    public sbyte stepid;
    public int failures;
    public sbyte isLost;
    public int shots;
}

[Message(0xE64B)]
public sealed partial class rq_leave_single_game;

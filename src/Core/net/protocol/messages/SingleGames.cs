namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x6F0B, NeverSent = true)]
public sealed partial class rq_load_ai_player;

[Message(0xE64A)]
public sealed partial class rq_enter_single_game
{
    public sbyte type;
    public short stageid;
}

[Message(0xE64B)]
public sealed partial class rq_leave_single_game;

namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE619)]
public sealed partial class rq_pvp_call_pocket
{
    public int callInfo;
}

[Message(0xE61A)]
public sealed partial class rs_pvp_call_pocket
{
    public long userSerial;
    public int callInfo;
}

// Sent while a player aims, so that the opponent can watch. Every list of bytes holds one packed double (see ShotBytes).
[Message(0xE664)]
public sealed partial class rq_pvp_cue_move_b
{
    public List<byte> cueDir;
}

[Message(0xE665)]
public sealed partial class rs_pvp_cue_move_b
{
    public long userSerial;
    public List<byte> cueDir;
}

[Message(0xE668)]
public sealed partial class rq_pvp_ball_inhand_b
{
    public List<byte> ballPosX, ballPosY;
}

[Message(0xE669)]
public sealed partial class rs_pvp_ball_inhand_b
{
    public long userSerial;
    public List<byte> ballPosX, ballPosY;
}

// shotMove is the power that the bar shows now.
[Message(0xE66A)]
public sealed partial class rq_pvp_shot_move_b
{
    public List<byte> shotMove;
}

[Message(0xE66B)]
public sealed partial class rs_pvp_shot_move_b
{
    public long userSerial;
    public List<byte> shotMove;
}

// hitPoint is where the cue meets the ball, cuePos where the marker is on the spin control.
[Message(0xE66C)]
public sealed partial class rq_pvp_cue_spin_b
{
    public List<byte> hitPointX, hitPointY, cuePosX, cuePosY;
}

[Message(0xE66D)]
public sealed partial class rs_pvp_cue_spin_b
{
    public long userSerial;
    public List<byte> hitPointX, hitPointY, cuePosX, cuePosY;
}

// cueDir is the value of the cut shot.
[Message(0xE672)]
public sealed partial class rq_pvp_cue_move2_b
{
    public List<byte> cueDir;
}

[Message(0xE673)]
public sealed partial class rs_pvp_cue_move2_b
{
    public long userSerial;
    public List<byte> cueDir;
}

// cueDir is the massé angle.
[Message(0xE674)]
public sealed partial class rq_pvp_cue_move3_b
{
    public List<byte> cueDir;
}

[Message(0xE675)]
public sealed partial class rs_pvp_cue_move3_b
{
    public long userSerial;
    public List<byte> cueDir;
}

[Message(0xE680)]
public sealed partial class rq_pvp_aim_count
{
    public int aimCount;
}

[Message(0xE681)]
public sealed partial class rs_pvp_aim_count
{
    public long userSerial;
    public int aimCount;
}

namespace Felthaven.Core.Net.Protocol.Messages;

// Everything that both tables need to compute the same shot, each value a packed double; lineParam is a vector. shotParam is the speed that
// full power would give, additionalParam1 the cut shot, additionalParam2 the massé angle.
[Message(0xE666)]
public sealed partial class rq_pvp_shot_b
{
    public List<byte> hitPointX, hitPointY, cueBallPosX, cueBallPosY, cueDir, cuePower, shotParam, lineParam;
    public List<byte> additionalParam1, additionalParam2;
}

[Message(0xE667)]
public sealed partial class rs_pvp_shot_b
{
    public long userSerial;
    public List<byte> hitPointX, hitPointY, cueBallPosX, cueBallPosY, cueDir, cuePower, shotParam, lineParam;
    public List<byte> additionalParam1, additionalParam2;
    public long remainTime;
}

// Balls are sent as bits: ball n is bit n-1, the cue ball 0x4000, like the 15. contectBall is the first ball hit. cushionBall has the balls
// that were potted or met a cushion, the cue ball only if it met one before any ball; at carom it is the result of the shot instead.
// ballInfo has a number for each potted ball: bit 16 + pocket, and the ball's bit (none for the cue ball). tableInfo has a packed vector
// for each ball: its place, with the ball's number as z. ballDirInfo has three for each ball, the axes of its rotation.
[Message(0xE66E)]
public sealed partial class rq_pvp_shot_result_b
{
    public int contectBall, cushionBall;
    public List<int> ballInfo;
    public List<byte> tableInfo, ballDirInfo;
}

[Message(0xE66F)]
public sealed partial class rs_pvp_shot_result_b
{
    public long userSerial;
    public int contectBall, cushionBall;
    public List<int> ballInfo;
    public List<byte> tableInfo, ballDirInfo;
}

[Message(0xE683)]
public sealed partial class rq_pvp_shot_precheck
{
    public int contectBall, cushionBall;
    public List<int> ballInfo;
    public List<byte> tableInfo, ballDirInfo;
}

[Message(0xE684), Rows]
public sealed partial class rs_pvp_shot_precheck
{
    public long userSerial;
    public int score;
    public long tableMoney, takeMoney, takenMoney, changeMoney;
    public List<int> comboPocket, comboRewardIndex;
}

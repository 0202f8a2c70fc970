namespace Felthaven.Core.Net.Protocol.Messages;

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

[Message(0xE684)]
public sealed partial class rs_pvp_shot_precheck
{
    public long userSerial;
    public int score;
    public long tableMoney, takeMoney, takenMoney, changeMoney;
    public List<int> comboPocket, comboRewardIndex;
}

namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE62F)]
public sealed partial class rq_pvp_rejoinable_match;

[Message(0xE630)]
public sealed partial class rs_pvp_rejoinable_match
{
    public int stageIndex;
}

// The match or cup is called off, because the server had failed or both players were away. Fees are paid back. Sent before
// rs_pvp_rejoinable_match, or at the table.
[Message(0xE698)]
public sealed partial class rs_pvp_called_off;

// The player has won the last match, perhaps while away. Sent before rs_pvp_rejoinable_match.
[Message(0xE69A)]
public sealed partial class rs_pvp_won_away;

// The player has lost the last match, perhaps without having heard that it had begun. Sent before rs_pvp_rejoinable_match.
[Message(0xE69C)]
public sealed partial class rs_pvp_lost_away;

// The player is in a cup but at no table, and is expected for its next round. Sent before rs_pvp_rejoinable_match.
[Message(0xE69B)]
public sealed partial class rs_pvp_next_round
{
    public int stageIndex;
}

[Message(0xE631)]
public sealed partial class rq_pvp_rejoin_match;

// The whole table as it was left. cueBallPos holds two floats; tableInfo and ballDirInfo are the same as in rq_pvp_shot_result_b.
[Message(0xE632)]
public sealed partial class rs_pvp_rejoin_match
{
    public long userSerial;
    public string nickname, profile;
    public int grade, lv, cueIndex, cueGrade, cueLevel;
    public List<int> cueAdvStat;
    public int billiardTableIndex, myBall, ballState, matchState;
    public long turnPlayer, turnTime, remainTime, matchTime;
    public int pocketState;
    public List<byte> tableInfo, ballDirInfo;
    public int initValue;
    public List<byte> cueBallPos;
    public long lastWinnerSerial;
    public int myWinCnt, otherWinCnt;
    public long entryFee;
    public int comboCount;
    public long havingMoney, tableMoney, takeMoney1, takeMoney2;
    public byte noMoreDisconn, aiPlayer;
    public List<sbyte> myCard, myDroppedCard, otherCard, otherDroppedCard;
    [Rows] public List<int> comboPocket, comboRewardIndex;
}

[Message(0xE633)]
public sealed partial class rs_pvp_disconnect
{
    public long userSerial, watingTime;
}

[Message(0xE634)]
public sealed partial class rs_pvp_connect
{
    public long userSerial;
}

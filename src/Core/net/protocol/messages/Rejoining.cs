namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE62F)]
public sealed partial class rq_pvp_rejoinable_match;

[Message(0xE630)]
public sealed partial class rs_pvp_rejoinable_match
{
    public int stageIndex;
}

// Before the answer above, or at the table: the server had failed, and the match doesn't go on. Both have their fees back.
[Message(0xE698)]
public sealed partial class rs_pvp_called_off;

// Before the answer above, too: the player has won while his line was lost.
[Message(0xE69A)]
public sealed partial class rs_pvp_won_away;

// Before the answer above, too: the player is in a cup, at no table, and expected where its next round is called.
[Message(0xE69B)]
public sealed partial class rs_pvp_next_round
{
    public int stageIndex;
}

[Message(0xE631)]
public sealed partial class rq_pvp_rejoin_match;

// The whole table as it was left. cueBallPos holds two floats, tableInfo and ballDirInfo a vector of doubles for each ball.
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

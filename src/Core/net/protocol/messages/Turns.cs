/*
 * Carries what happens between the shots of a match: chat messages, the start of a turn, the
 * player's ball group, and the score with the money at stake.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE60E)]
public sealed partial class rq_pvp_send_message
{
    public long messagePackSerial;
    public int messageIndex;
}

[Message(0xE60F)]
public sealed partial class rs_pvp_send_message
{
    public long userSerial;
    /// <summary>
    /// messagePack is an int, while the request has a long messagePackSerial, so one can't be
    /// matched against the other.
    /// </summary>
    public int messagePack, messageIndex;
}

[Message(0xE616)]
public sealed partial class rs_pvp_my_ball_group
{
    public int groupType;
}

[Message(0xE61B), Rows]
public sealed partial class rs_pvp_turn_start
{
    public long userSerial;
    public int ballInHand;
    public long turnTime, remainTime;
    public int comboCount;
    public byte suddenDeath;
    /// <summary>
    /// Entry i pairs a pocket with its reward. The fields above count once for the turn.
    /// </summary>
    public List<int> comboPocket, comboRewardIndex;
}

[Message(0xE636)]
public sealed partial class rq_pvp_match_score
{
    public int result;
}

[Message(0xE637)]
public sealed partial class rs_pvp_match_score
{
    public long userSerial;
    public int score;
    /// <summary>
    /// The score and the four sums have the same names and types as in rs_pvp_shot_precheck, so a
    /// change to them concerns both messages.
    /// </summary>
    public long tableMoney, takeMoney, takenMoney, changeMoney;
}

[Message(0xE63B, NoDecoder = true)]
public sealed partial class rs_pvp_user_update
{
    public long userSerial, coin;
}

[Message(0xE649, NoDecoder = true)]
public sealed partial class rs_pvp_sudden_death;

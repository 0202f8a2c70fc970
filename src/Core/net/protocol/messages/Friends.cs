namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xDC0B)]
public sealed partial class rq_friend_list;

// A long list comes in pages; the message of the same name with _end closes it.
[Message(0xDC0C), Rows]
public sealed partial class rs_friend_list
{
    public int pageIndex;
    public List<long> userSerial;
    public List<string> nickName, profile;
    public List<int> location, grade, lv;
    public List<long> score, lastBattleTime;
}

[Message(0xDC0D)]
public sealed partial class rs_friend_list_end;

// Asks which friends could play now, and in which room (battleStage) each last played with this player; 0 for none.
[Message(0xDC0E)]
public sealed partial class rq_friends_here;

[Message(0xDC0F), Rows]
public sealed partial class rs_friends_here
{
    public List<long> userSerial;
    public List<int> state, battleStage;
}

[Message(0xDC10)]
public sealed partial class rq_invite_friend_serial
{
    public long userSerial;
}

[Message(0xDC11)]
public sealed partial class rs_invite_friend_serial
{
    public long userSerial;
}

[Message(0xDC12)]
public sealed partial class rs_friend_invited
{
    public long userSerial;
    public string nickname;
}

[Message(0xDC14)]
public sealed partial class rq_remove_friend
{
    public long userSerial;
}

[Message(0xDC15)]
public sealed partial class rs_remove_friend
{
    public long userSerial;
}

[Message(0xDC16)]
public sealed partial class rq_invite_friend_nickname
{
    public string nickname;
}

[Message(0xDC17)]
public sealed partial class rs_invite_friend_nickname
{
    public string nickname;
    public long userSerial;
}

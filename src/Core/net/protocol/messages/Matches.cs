namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE605)]
public sealed partial class rq_pvp_ready;

[Message(0xE606)]
public sealed partial class rs_pvp_ready;

[Message(0xE607)]
public sealed partial class rq_pvp_start;

[Message(0xE608)]
public sealed partial class rs_pvp_start;

[Message(0xE609)]
public sealed partial class rs_pvp_closed;

[Message(0xE61C)]
public sealed partial class rs_pvp_result
{
    public long winnerSerial;
    public int result;
}

// Sent before the result if the others have given up and the winner therefore gets this instead of the room's prize.
[Message(0xE699)]
public sealed partial class rs_pvp_forfeit
{
    public long prize;
}

[Message(0xE61D)]
public sealed partial class rq_pvp_reentry;

[Message(0xE61E)]
public sealed partial class rs_pvp_reentry
{
    public long userSerial;
}

[Message(0xE61F)]
public sealed partial class rq_pvp_leave;

[Message(0xE620)]
public sealed partial class rs_pvp_leave
{
    public long userSerial;
}

[Message(0xE635)]
public sealed partial class rs_pvp_rematch
{
    public long winnerSerial;
    public int result;
}

// initValue is the seed of the match: both games rack from it, and add 1 for each further frame of a series. aiPlayer is 1 if the opponent
// is a computer player.
[Message(0xE676)]
public sealed partial class rs_pvp_match_info_b
{
    public int stageIndex, initValue;
    public long userSerial;
    public string nickname, profile;
    public int grade, lv, location;
    public long coin;
    public int cueIndex, cueGrade, cueLevel;
    public List<int> cueAdvStat;
    public int billiardTableIndex, myWinCount, otherWinCount;
    public byte aiPlayer;
}

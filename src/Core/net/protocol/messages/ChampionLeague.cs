namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xDD10)]
public sealed partial class rq_champ_weekresult;

[Message(0xDD11), Rows]
public sealed partial class rs_champ_weekresult
{
    public List<long> userSerial;
    public List<string> nickname, profile;
    public List<int> grade, lv, location;
    public List<long> battleScore;
    public List<int> rank;
}

// Asks for rows of the ranking from start on; start -1 with count 0 asks for the player's own row.
[Message(0xDD12)]
public sealed partial class rq_champ_ranklist
{
    public int start;
    public sbyte count;
}

[Message(0xDD13), Rows]
public sealed partial class rs_champ_ranklist
{
    public int totalRanker, start;
    public List<long> userSerial;
    public List<string> nickname, profile;
    public List<int> location, grade, level;
    public List<long> battleScore;
    public List<int> rank;
}

[Message(0xDD14)]
public sealed partial class rq_champ_confirm_weekresult;

// rewardInfo holds ranks, as in rs_rb_confirm_weekresult.
[Message(0xDD15)]
public sealed partial class rs_champ_confirm_weekresult
{
    public sbyte result;
    public List<int> rewardInfo;
    [Rows] public List<int> rewardType, rewardValue;
}

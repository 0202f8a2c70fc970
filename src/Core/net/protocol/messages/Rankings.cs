/*
 * Carries the player's league status, the rows of a ranking, the week's results and the confirming
 * of rank rewards. The classes hold data only: an rq_ type asks, an rs_ type answers, and the
 * Message attribute gives each its number. Where Rows stands on a class, its lists are columns of
 * one table, so index i in each list describes the same row, while the plain fields hold for the
 * whole message.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x6F0A, NeverSent = true)]
public sealed partial class rq_update_rankroundtimer;

[Message(0xDC5F)]
public sealed partial class rq_my_league_status;

[Message(0xDC60)]
public sealed partial class rs_my_league_status
{
    public int grade, rank, rankRate;
}

[Message(0xDC61)]
public sealed partial class rq_confirm_daily_rank_reward;

[Message(0xDC62)]
public sealed partial class rs_confirm_daily_rank_reward
{
    public int result, grade, oldRank, rank, amount;
}

[Message(0xDD01, NeverSent = true)]
public sealed partial class rq_rb_mystatus;

[Message(0xDD02, NoDecoder = true)]
public sealed partial class rs_rb_mystatus
{
    public int roundid, snapshotid, rank, totalcount;
    public short playcount, wincount, contwincount;
    public int score;
}

// Asks for rows of the ranking from start on; start -1 with count 0 asks for the player's own row.
[Message(0xDD03)]
public sealed partial class rq_rb_ranklist
{
    public int rankType, start;
    /// <summary>
    /// As an sbyte it can ask for at most 127 rows, so a longer ranking has to be fetched in pieces
    /// by moving start.
    /// </summary>
    public sbyte count;
}

[Message(0xDD06), Rows]
public sealed partial class rs_rb_ranklist
{
    public int rankType, totalRanker, start;
    /// <summary>
    /// The key of a row. A player added to or dropped from this list must be added to or dropped
    /// from the other lists at the same index, or names and scores shift to the wrong player.
    /// </summary>
    public List<long> userSerial;
    public List<string> nickname, profile;
    public List<int> location, grade, level;
    public List<long> battleScore;
    public List<int> rank;
}

[Message(0xDD0C)]
public sealed partial class rq_rb_weekresult
{
    public int rankType;
}

[Message(0xDD0D), Rows]
public sealed partial class rs_rb_weekresult
{
    public int rankType;
    public List<long> userSerial;
    public List<string> nickname, profile;
    public List<int> grade, lv, location;
    public List<long> battleScore;
    public List<int> rank;
}

[Message(0xDD0E)]
public sealed partial class rq_rb_confirm_weekresult;

// rewardInfo holds the player's ranks, one for each ranking, and has nothing to do with the rewards.
[Message(0xDD0F)]
public sealed partial class rs_rb_confirm_weekresult
{
    public sbyte result;
    /// <summary>
    /// Rows marks the three reward lists one by one, not the class, because rewardInfo has a length
    /// of its own. With two rewards and three rankings, rewardGroup, rewardType and rewardValue
    /// have two entries each and rewardInfo has three.
    /// </summary>
    [Rows] public List<int> rewardGroup;
    public List<int> rewardInfo;
    [Rows] public List<int> rewardType, rewardValue;
}

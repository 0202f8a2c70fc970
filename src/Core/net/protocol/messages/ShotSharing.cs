/*
 * Carries a player's own shot clips and the shots that players share with each other. A clip is
 * shared under its shotClipId together with the packed shot; the lists of shared shots then name
 * it by clipSerial. That serial is what the requests to play or recommend a shot send back, and
 * playing returns the packed shot as metaData. The lists leave metaData out, so it is fetched only
 * for a shot that is really played.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xE64D)]
public sealed partial class rq_shot_clip_info;

[Message(0xE64E)]
public sealed partial class rs_shot_clip_info
{
    public int clipPointStep, clipPoint, maxClipPoint, shareCount;
    public long remainShareTime;
    public int roundId, remainRoundTime;
}

// metaData is the packed record of the shot.
[Message(0xE64F)]
public sealed partial class rq_shot_clip_share
{
    public long shotClipId;
    public int symbolMask, clipType;
    public List<byte> metaData;
}

[Message(0xE650)]
public sealed partial class rs_shot_clip_share
{
    public int result;
}

[Message(0xE651)]
public sealed partial class rq_shot_clip_list
{
    /// <summary>
    /// The ids asked about. The answer repeats an id beside each clipStatus, so match the two by id
    /// and not by position in this list.
    /// </summary>
    public List<long> shotClipId;
}

[Message(0xE652), Rows]
public sealed partial class rs_shot_clip_list
{
    public List<long> shotClipId;
    public List<sbyte> clipStatus;
}

[Message(0xE653)]
public sealed partial class rq_share_shot_list
{
    public int groupType, modeType;
    public string searchWord;
    public int start;
    /// <summary>
    /// An sbyte, so one request can ask for at most 127 shots. start moves on through the rest, up
    /// to the totalCount in the answer.
    /// </summary>
    public sbyte count;
}

[Message(0xE654), Rows]
public sealed partial class rs_share_shot_list
{
    /// <summary>
    /// The filter and start come back with the answer, so a late page can be told from the one now
    /// wanted, for example after searchWord has changed.
    /// </summary>
    public int groupType, modeType;
    public string searchWord;
    public int maxRecommandedCount, totalCount, start;
    /// <summary>
    /// The first of the parallel columns, one entry for each shot. clipSerial names the shot and
    /// userSerial the player, so a player with two shots has two rows with the same userSerial.
    /// </summary>
    public List<long> clipSerial, userSerial;
    public List<string> nickName, profile;
    public List<int> location, grade, lv, guildSerial;
    public List<string> guildName;
    public List<int> guildEmblem, symbolMask, recommandedCount;
    public List<long> elapseTime;
}

[Message(0xE656)]
public sealed partial class rq_share_shot_recommand
{
    public long clipSerial;
}

[Message(0xE657)]
public sealed partial class rs_share_shot_recommand
{
    public int result;
    public long clipSerial;
    /// <summary>
    /// The count for the one shot named by clipSerial, so its row can be brought up to date without
    /// asking for the list again.
    /// </summary>
    public int recommandedCount;
}

[Message(0xE658)]
public sealed partial class rq_play_share_shot
{
    public long clipSerial;
}

[Message(0xE659)]
public sealed partial class rs_play_share_shot
{
    public int result;
    public long clipSerial;
    /// <summary>
    /// The packed shot in the same type as in rq_shot_clip_share. It is of use only if result
    /// reports success, so look at result first.
    /// </summary>
    public List<byte> metaData;
}

[Message(0xE65A)]
public sealed partial class rq_share_shot_point_reward;

[Message(0xE65B)]
public sealed partial class rs_share_shot_point_reward
{
    public int result;
}

[Message(0xE65C)]
public sealed partial class rq_best_shot_list
{
    public int modeType;
}

[Message(0xE65D), Rows]
public sealed partial class rs_best_shot_list
{
    public int modeType;
    public List<long> clipSerial, userSerial;
    public List<string> nickName, profile;
    public List<int> location, grade, lv, guildSerial;
    public List<string> guildName;
    /// <summary>
    /// clipStatus is a list of int here but of sbyte in rs_shot_clip_list, so code that reads one
    /// can't take the other without converting. The request has no start or count, so there are no
    /// pages either.
    /// </summary>
    public List<int> guildEmblem, symbolMask, clipStatus, recommandedCount;
    public List<long> elapseTime;
}

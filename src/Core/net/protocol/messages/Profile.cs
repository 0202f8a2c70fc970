/*
 * Carries the player's own account and the profiles of others. rs_user_update brings balances and
 * level, rq_user_info asks for the profile of a userSerial, and further pairs set options,
 * nickname and location.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x6421)]
public sealed partial class rq_option
{
    /// <summary>
    /// Both fields say deny, so a switch that says allow must be inverted before it is stored here.
    /// </summary>
    public sbyte inviteFriendDeny, inviteMatchDeny;
}

[Message(0x6422)]
public sealed partial class rs_option
{
    /// <summary>
    /// The options aren't repeated, so the caller must keep what it sent until the result is known.
    /// </summary>
    public int result;
}

[Message(0xC829, NeverSent = true)]
public sealed partial class rq_user_update;

[Message(0xC82A)]
public sealed partial class rs_user_update
{
    public int cash;
    /// <summary>
    /// The balances differ in type: coin is long, while cash, crystal and battleCoin are int.
    /// </summary>
    public long coin;
    public int crystal, battleCoin;
    public List<int> slotCoin;
    public int grade, lv, exp;
    public long expStock;
}

[Message(0xC82D)]
public sealed partial class rs_level_up
{
    /// <summary>
    /// Only the level comes here; experience is in rs_user_update.
    /// </summary>
    public int level;
}

[Message(0xDC18, NeverSent = true)]
public sealed partial class rq_dashboard_info;

[Message(0xDC19, NoDecoder = true)]
public sealed partial class rs_dashboard_info
{
    public int waitingFriendCount, mailCount;
}

[Message(0xDC2E, NeverSent = true)]
public sealed partial class rq_check_nickname
{
    public string nickName;
}

[Message(0xDC2F, NoDecoder = true)]
public sealed partial class rs_check_nickname
{
    public int result;
}

[Message(0xDC30)]
public sealed partial class rq_create_nickname
{
    public string nickName;
}

[Message(0xDC31)]
public sealed partial class rs_create_nickname
{
    public int result;
    /// <summary>
    /// Spelt nickName here but nickname in rs_user_info, which matters to C# and to code that finds
    /// fields by name.
    /// </summary>
    public string nickName;
}

[Message(0xDC32)]
public sealed partial class rq_set_location
{
    public int location;
}

[Message(0xDC33)]
public sealed partial class rs_set_location
{
    public int result, location;
}

[Message(0xDC6E)]
public sealed partial class rq_user_info
{
    public long userSerial;
}

[Message(0xDC6F, NoDecoder = true)]
public sealed partial class rs_user_info_old
{
    public long userSerial;
    public int grade, lv;
    public string profile, nickname;
    public int location;
    public List<int> winCnt, playCnt;
    public long wonPrize;
    /// <summary>
    /// One count of pocketed balls, where rs_user_info has one for 8-ball and one for 9-ball. The
    /// other fields are the same in both.
    /// </summary>
    public int consWinCnt, inPocketCnt, successCushion, equippedCueIndex, equippedCueGrade, equippedCueLv;
    public List<int> cueAdvStat;
    public int myWinCount, myLoseCount, totalRank, guildSerial, bestShotCount;
}

[Message(0xDC70)]
public sealed partial class rs_user_info
{
    public long userSerial;
    public int grade, lv;
    public string profile, nickname;
    public int location;
    /// <summary>
    /// A rate of wins needs a check for zero in playCnt first, as a new player may have no games.
    /// </summary>
    public List<int> winCnt, playCnt;
    public long wonPrize;
    public int consWinCnt, inPocketCnt8Ball, inPocketCnt9Ball, successCushion, equippedCueIndex, equippedCueGrade;
    public int equippedCueLv;
    public List<int> cueAdvStat;
    public int myWinCount, myLoseCount, totalRank, guildSerial, bestShotCount;
}

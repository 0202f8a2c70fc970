/*
 * Carries the messages that open a connection and keep it going: version lists, handshake, server
 * settings, access token, notices of maintenance or errors, and the alive pair. Each class only
 * holds data, and its Message attribute gives the number that stands for it. Those starting with
 * rs_ are responses, which reach the game through NetworkEvent.Raise.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x6401)]
public sealed partial class rq_version
{
    public int OSType;
}

[Message(0x6402), Rows]
public sealed partial class rs_version
{
    /// <summary>
    /// Rows makes the lists columns of one table: entry i of both together is one version.
    /// </summary>
    public List<int> clientMajorVer, clientMinorVer;
}

[Message(0x6403)]
public sealed partial class rs_force_disconnect
{
    public byte reason;
}

// The first message on every connection. The answer completes the session key.
[Message(0x640A)]
public sealed partial class rq_handshake;

[Message(0x640B)]
public sealed partial class rs_handshake
{
    /// <summary>
    /// The elements are 16 bits wide, so code that needs bytes gets two from each.
    /// </summary>
    [Secret] public List<ushort> key;
}

[Message(0x640F)]
public sealed partial class rs_under_maintenance
{
    public sbyte type;
    public int remainsec;
    public string message;
}

[Message(0x6412, NeverSent = true)]
public sealed partial class rq_reuse_user_cache;

[Message(0x6413)]
public sealed partial class rs_server_features
{
    public int dectrCost, dectrRate;
    public List<int> dectrExpMateCount1, dectrExpMateCount2;
    public int stageFlag;
    public byte recommenderRegister;
    /// <summary>
    /// maxLuckyGauge is the scale for luckyGauge in rs_pvp_lucky_gauge: with 100000 here, a gauge
    /// of 25000 is a quarter full.
    /// </summary>
    public int leagueMemberCount, equalCharExpRate, diffCharExpRate, maxLuckyGauge, reservedLevel;
    public List<int> shareGoldAmount;
}

[Message(0x6414, NeverSent = true)]
public sealed partial class rq_check_user_cache
{
    public long userSerial;
    public sbyte isDirty;
}

[Message(0x641E, NoDecoder = true)]
public sealed partial class rs_access_token
{
    [Secret] public string token;
}

[Message(0x6420, NeverSent = true)]
public sealed partial class rq_save_user;

[Message(0x9601)]
public sealed partial class rs_error
{
    public int cmd, param;
    public string message;
}

[Message(0xC82B)]
public sealed partial class rq_alive;

[Message(0xC82C)]
public sealed partial class rs_alive;

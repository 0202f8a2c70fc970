/*
 * Carries the creation and removal of accounts, login and logout. A reply's id usually follows its
 * request's by one, as with 0x6406 and 0x6407, but not after rq_uid_login: 0xFF02 is another
 * request, so a reply can't be found by counting.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x6404, NeverSent = true)]
public sealed partial class rq_account_create
{
    [Secret] public string account, pw;
    public int OSType, clientMajorVer, clientMinorVer;
    public string deviceModel;
}

[Message(0x6405, Unspoken = true)]
public sealed partial class rs_account_create
{
    public int result;
}

[Message(0x6406, NeverSent = true)]
public sealed partial class rq_login
{
    public long userSerial;
}

[Message(0x6407)]
public sealed partial class rs_login
{
    public int result;
    public long userSerial;
    public string nickName;
    public int adminLevel, grade, lv, exp, cash;
    public long coin;
    public int crystal, battleCoin;
    public List<int> slotCoin;
    public int location, eventMask;
    public long equippedCueSerial, expStock;
}

[Message(0x6408, NeverSent = true)]
public sealed partial class rq_logout;

[Message(0x6409)]
public sealed partial class rs_logout;

[Message(0x6F01, NoDecoder = true)]
public sealed partial class rs_relogin;

// Both ids are enciphered under the session key.
[Message(0xFF01)]
public sealed partial class rq_uid_login
{
    [Secret] public List<sbyte> publicId, privateId;
    public sbyte reLogin;
    public string deviceModel;
    public sbyte OSType;
    public int clientMajorVer, clientMinorVer;
}

// deviceModel and email are encrypted with the LoginCipher.
[Message(0xFF02)]
public sealed partial class rq_regist_account
{
    public int OSType, clientMajorVer, clientMinorVer;
    public string deviceModel;
    /// <summary>
    /// The Secret mark doesn't stand for encryption: deviceModel is encrypted without it.
    /// </summary>
    [Secret] public string email, phoneNo, macAddr;
    [Secret] public long installTrackId;
    public sbyte recovery;
}

// Both ids are enciphered under the session key.
[Message(0xFF03)]
public sealed partial class rs_regist_account
{
    public int result;
    /// <summary>
    /// The same two lists go back in rq_uid_login. Since the session key enciphers them, a game
    /// that keeps them for a later session has to decipher them first and encipher them again under
    /// the new key.
    /// </summary>
    [Secret] public List<sbyte> publicId, privateId;
}

[Message(0xFF05)]
public sealed partial class rq_unregist_account;

[Message(0xFF06)]
public sealed partial class rs_unregist_account
{
    public int result;
}

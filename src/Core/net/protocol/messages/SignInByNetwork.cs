/*
 * Signs a player in through Kakao, Facebook or an Apple ID. Each network has the same seven
 * messages in the same order: verify and its answer, login, then setting and logging out the
 * account, each with its answer. The verify request brings the token and user id. The login
 * request holds only the device and the client's version, so who the player is has to be known
 * from the verify step before it. The numbers run in step too: login is two above verify, as in
 * 0xFF17 and 0xFF19.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xFF10, NeverSent = true)]
public sealed partial class rq_kakao_verify
{
    [Secret] public string accessToken;
    /// <summary>
    /// A number here and for Facebook, but a string for the Apple ID, so the three networks can't
    /// share one type for it.
    /// </summary>
    [Secret] public long userID;
    [Secret] public string profileURL;
}

[Message(0xFF11, Unspoken = true)]
public sealed partial class rs_kakao_verify
{
    public int result, accountExist;
}

[Message(0xFF12, NeverSent = true)]
public sealed partial class rq_kakao_login
{
    public sbyte reLogin;
    public string deviceModel;
    public sbyte OSType;
    /// <summary>
    /// Two separate numbers, to be compared as such: major first, and minor only if the majors are
    /// equal. So 2.10 is later than 2.9, though as text it would sort before it.
    /// </summary>
    public int clientMajorVer, clientMinorVer;
}

[Message(0xFF13, NeverSent = true)]
public sealed partial class rq_set_kakao_account;

[Message(0xFF14, NoDecoder = true)]
public sealed partial class rs_set_kakao_account
{
    public int result;
}

[Message(0xFF15, NeverSent = true)]
public sealed partial class rq_logout_kakao_account;

[Message(0xFF16, Unspoken = true)]
public sealed partial class rs_logout_kakao_account
{
    public int result;
}

// profileURL is encrypted with the LoginCipher.
[Message(0xFF17)]
public sealed partial class rq_facebook_verify
{
    [Secret] public string accessToken;
    [Secret] public long userID;
    [Secret] public string profileURL;
}

[Message(0xFF18)]
public sealed partial class rs_facebook_verify
{
    /// <summary>
    /// accountExist is an int and not a bool, so it needs a comparison of its own. It is also
    /// separate from result: one reports on the check, the other on whether there is an account
    /// yet.
    /// </summary>
    public int result, accountExist;
}

[Message(0xFF19)]
public sealed partial class rq_facebook_login
{
    public sbyte reLogin;
    public string deviceModel;
    public sbyte OSType;
    public int clientMajorVer, clientMinorVer;
}

[Message(0xFF1A, NeverSent = true)]
public sealed partial class rq_set_facebook_account;

[Message(0xFF1B, Unspoken = true)]
public sealed partial class rs_set_facebook_account
{
    public int result;
}

[Message(0xFF1C, NeverSent = true)]
public sealed partial class rq_logout_facebook_account;

[Message(0xFF1D, Unspoken = true)]
public sealed partial class rs_logout_facebook_account
{
    public int result;
}

[Message(0xFF7B, NeverSent = true)]
public sealed partial class rq_appleid_verify
{
    /// <summary>
    /// The user ids that Apple gives out are text, not numbers, so userID can't be a long as in the
    /// other two verify requests.
    /// </summary>
    [Secret] public string accessToken, userID, profileURL;
}

[Message(0xFF7C)]
public sealed partial class rs_appleid_verify
{
    public int result, accountExist;
}

[Message(0xFF7D)]
public sealed partial class rq_appleid_login
{
    public sbyte reLogin;
    public string deviceModel;
    public sbyte OSType;
    /// <summary>
    /// The login requests of the three networks have the same fields, so a field added to one is
    /// likely to be needed in all three.
    /// </summary>
    public int clientMajorVer, clientMinorVer;
}

[Message(0xFF7E, NeverSent = true)]
public sealed partial class rq_set_appleid_account;

[Message(0xFF7F, Unspoken = true)]
public sealed partial class rs_set_appleid_account
{
    public int result;
}

[Message(0xFF80, NeverSent = true)]
public sealed partial class rq_logout_appleid_account;

[Message(0xFF81, Unspoken = true)]
public sealed partial class rs_logout_appleid_account
{
    public int result;
}

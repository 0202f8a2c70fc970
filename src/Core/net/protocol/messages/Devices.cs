/*
 * Carries what the game tells about the device it runs on, and the latest version of the app.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x640D)]
public sealed partial class rq_device_info
{
    public int OSType, clientMajorVer, clientMinorVer;
    public string deviceModel;
    [Secret] public string email, phoneNumber;
    public string OSVersion;
    [Secret] public string deviceID;
}

[Message(0x6411)]
public sealed partial class rs_device_info
{
    /// <summary>
    /// The number doesn't follow from the request's: 0x640D plus one is rs_messagebox, not this
    /// answer.
    /// </summary>
    public int result, accountType;
}

[Message(0x6418)]
public sealed partial class rq_device_resolution
{
    public int width, height;
}

[Message(0x6419, NeverSent = true)]
public sealed partial class rq_device_language
{
    public string languageCode;
}

[Message(0xFF04)]
public sealed partial class rs_latest_appversion
{
    /// <summary>
    /// Each part ends at 127, while rq_device_info sends its version as int.
    /// </summary>
    public sbyte major, minor;
}

[Message(0xFF26)]
public sealed partial class rq_log_game_step
{
    public int step;
}

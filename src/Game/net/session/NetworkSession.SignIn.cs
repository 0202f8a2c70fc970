using System.Globalization;

namespace Felthaven.Game.Net.Session;

/// <summary>Requests about the machine and the account, up to the login.</summary>
public sealed partial class NetworkSession
{
    readonly HashSet<PROTOCOL> asked = [];

    /// <summary>Enciphers account ids. The key is complete once the server has answered the handshake.</summary>
    public SessionKey Key { get; } = new(PlayerSetting.Shared);

    /// <summary>Enciphers a few texts of the login. Its key is made from <see cref="Key"/>.</summary>
    public LoginCipher Cipher { get; } = new(PlayerSetting.Shared);

    /// <summary>
    /// Whether an answer to this request is due on this connection; true only for the first one. An answer that nobody asked for must not
    /// cost the player the account.
    /// </summary>
    public bool TakesAnswerTo(PROTOCOL request) => asked.Remove(request);

    public void On_rq_version() => this.On_rq_version(PlayerSetting.OperatingSystem);

    // deviceID stays empty: it is for an advertising id, which this game doesn't use.
    public void On_rq_device_info() => Send(new rq_device_info
    {
        OSType = PlayerSetting.OperatingSystem,
        clientMajorVer = PlayerSetting.MajorVersion,
        clientMinorVer = PlayerSetting.MinorVersion,
        deviceModel = PlayerSetting.GetDeviceModel(),
        email = PlayerSetting.Instant.GetADIDorSerialNumber(),
        OSVersion = PlayerSetting.OperatingSystem.ToString(CultureInfo.InvariantCulture),
    });

    /// <summary>Asks for a new account or, if <paramref name="recovery"/> is 1, for the one that was made on this machine.</summary>
    public void On_rq_regist_account(sbyte recovery) => Send(new rq_regist_account
    {
        OSType = PlayerSetting.OperatingSystem,
        clientMajorVer = PlayerSetting.MajorVersion,
        clientMinorVer = PlayerSetting.MinorVersion,
        deviceModel = Cipher.Encrypt(PlayerSetting.GetDeviceModel()),
        email = Cipher.Encrypt(PlayerSetting.Instant.GetADIDorSerialNumber()),
        recovery = recovery,
    });

    public void On_rq_unregist_account()
    {
        NetData.NoteDeletionAsked();
        Send(new rq_unregist_account());
    }

    /// <summary>Signs in with the two ids, which have to be enciphered for this connection.</summary>
    public void On_rq_uid_login(List<sbyte> publicId, List<sbyte> privateId) => Send(new rq_uid_login
    {
        publicId = publicId,
        privateId = privateId,
        deviceModel = PlayerSetting.GetDeviceModel(),
        OSType = (sbyte)PlayerSetting.OperatingSystem,
        clientMajorVer = PlayerSetting.MajorVersion,
        clientMinorVer = PlayerSetting.MinorVersion,
    });

    /// <summary>
    /// Proves to the server which account the player has in the social network. Does nothing without a user id from there.
    /// </summary>
    public void On_rq_facebook_verify()
    {
        FacebookPlatform.FacebookUserInfo me = FacebookPlatform.Instant.MyInfo;
        if (!long.TryParse(me.userId, NumberStyles.Integer, CultureInfo.InvariantCulture, out long userId)) return;
        Send(new rq_facebook_verify { accessToken = me.accessToken, userID = userId, profileURL = Cipher.Encrypt(me.profileURL) });
    }

    public void On_rq_facebook_login() => this.On_rq_facebook_login(
        0, PlayerSetting.GetDeviceModel(), (sbyte)PlayerSetting.OperatingSystem, PlayerSetting.MajorVersion, PlayerSetting.MinorVersion);

    public void On_rq_appleid_login() => this.On_rq_appleid_login(
        0, PlayerSetting.GetDeviceModel(), (sbyte)PlayerSetting.OperatingSystem, PlayerSetting.MajorVersion, PlayerSetting.MinorVersion);

    public void On_rq_enter_background() => this.On_rq_enter_background(InApp_enterBackgroundParam);

    public void On_rq_enter_foreground()
    {
        InApp_enterBackgroundParam = 0;
        Send(new rq_enter_foreground());
    }

    /// <summary>Reports the steps of new players, to show where they give up.</summary>
    public void On_rq_log_game_step(int step)
    {
        if (!TutorialManager.IsTutorialClear) Send(new rq_log_game_step { step = step });
    }

    static bool AsksToSignIn(Request request) =>
        request is rq_handshake or rq_version or rq_device_info or rq_regist_account or rq_uid_login
            or rq_facebook_verify or rq_facebook_login or rq_appleid_login;

    static bool AnswersSignIn(Message answer) => answer is rs_handshake or rs_version or rs_device_info or rs_regist_account or rs_login
        or rs_facebook_verify or rs_appleid_verify;
}

using System.Globalization;
using Felthaven.Game.Social.Videos;

namespace Felthaven.Game.App.Device;

/// <summary>
/// Takes the answers of the host, the part that stands for a phone's system, and asks it for permissions and the player's location. Each
/// answer has a name and one text, whose fields are separated by ampersands.
/// </summary>
public sealed partial class ZVRAndroidManager : MonoSingleton<ZVRAndroidManager>
{
    const string PermissionsGiven = "All_Permission_Have";

    Action? _onLocationCallback;
    Action? _onAddressCallback;

    public static ZVRAndroidManager Instance => Instant;

    public static bool IsNetworkConnected => Stage.Host.AskFlag("IsOnline");

    /// <summary>The answer comes on a later frame and opens the splash scene.</summary>
    public void CheckPermission() => Stage.Host.Call("CheckPermission");

    /// <summary>Calls back whenever there is a new position or address, which <see cref="PlayerSetting"/> then holds.</summary>
    public void StartLocationService(Action? onLocationCallback, Action? onAddressCallback)
    {
        const int EverySecond = 1000;
        (_onLocationCallback, _onAddressCallback) = (onLocationCallback, onAddressCallback);
        Stage.Host.Call("StartLocationService", EverySecond, true);
    }

    public void StopLocationService()
    {
        _onLocationCallback = _onAddressCallback = null;
        Stage.Host.Call("StopLocationService");
    }

    public void GetAddressFromGeoCode(double latitude, double longitude, Action? onAddressCallback)
    {
        _onAddressCallback = onAddressCallback;
        Stage.Host.Call("GetAddressFromGeoCode", latitude, longitude);
    }

    protected override bool OnMessage(string message, object? argument)
    {
        string text = argument as string ?? "";
        string[] fields = text.Split('&');
        PlayerSetting settings = PlayerSetting.Instant;
        switch (message)
        {
            case "ZVRAndroid_NextProcessByPermission": GoOn(text); break;
            case "ZVRAndroid_NotifyGPGSignResult": NetworkSession.Instant.InApp_enterBackgroundParam = 0; break;
            case "ZVRAndroid_NotifyEmailAddress": settings.SetMailAddress(text); break;
            case "ZVRAndroid_NotifyPhoneNumber": settings.SetPhoneNumber(text); break;
            case "ZVRAndroid_NotifyLanguageCode": settings.SetLanguageCodeShort(text); break;
            case "ZVRAndroid_NotifyISOCountryCode": settings.SetISOCountryCode(text.ToLowerInvariant()); break;
            case "ZVRAndroid_NotifyDeviceCapacity": settings.SetDeviceCapacity(text); break;
            case "ZVRAndroid_NotifyPushAlarmState": NetworkSession.Instant.ChangePushAlarmState(text != "", text); break;
            case "ZVRAndroid_GetInAppItemDetailInfo": TakePrice(fields); break;
            case "ZVRAndroid_NotifyIAPSuccess": StoreReceipts.Instant.Take(text); break;
            case "ZVRAndroid_NotifyIAPSuccessRestore": StoreReceipts.Instant.TakeOld(text); break;
            case "ZVRAndroid_NotifyIAPFail": StoreReceipts.Instant.GiveUp(fields); break;
            case "ZVRAndroid_NotifyGeoLocationChange": TakePosition(fields); break;
            case "ZVRAndroid_NotifyGeoAddressChange": TakeAddress(fields); break;
            case "ZVRAndroid_NotifyInstallReferrer" or "ZVRAndroid_NotifyCustomUrl": TakeLink(fields); break;
            case "ZVRAndroid_GoogleOauthToken": VideoSite.Instant.GoOn(text); break;
            case "ZVRAndroid_GoogleOauthUserCancel": VideoSite.Instant.Cancel(); break;
            // Known, but not needed.
            case "ZVRAndroid_NotifyStartServiceDone" or "ZVRAndroid_NotifyMarketType"
                or "ZVRAndroid_NotifyAccount" or "ZVRAndroid_NotifySerialNumber":
                break;
            default: return false;
        }

        return true;
    }

    static void GoOn(string answer)
    {
        if (answer != PermissionsGiven) return;
        NetworkSession.Instant.InApp_enterBackgroundParam = 1;
        Stage.Host.Call("StartService");
        PushAlarmManager.ClearLocalAlarms();
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.SplashScene);
    }

    /// <summary>The fields are the position's source, latitude and longitude.</summary>
    void TakePosition(string[] fields)
    {
        if (fields.Length < 3 || !TryRead(fields[1], out double latitude) || !TryRead(fields[2], out double longitude)) return;
        PlayerSetting.Instant.SetGeoPosition(latitude, longitude);
        _onLocationCallback?.Invoke();

        static bool TryRead(string text, out double number) =>
            double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
    }

    /// <summary>The fields are two for the position, then country, area and address.</summary>
    void TakeAddress(string[] fields)
    {
        if (fields.Length < 5) return;
        PlayerSetting.Instant.SetGeoAddress(fields[2], fields[3], fields[4]);
        _onAddressCallback?.Invoke();
    }

    /// <summary>The fields are the product's code, price, currency and name.</summary>
    static void TakePrice(string[] fields)
    {
        if (fields.Length >= 4) ShopProducts.Instant.SetInAppItemDetailData(fields[0], fields[1]);
    }

    /// <summary>Keeps the second field of the link that the player has opened, which is meant for the server.</summary>
    static void TakeLink(string[] fields)
    {
        if (fields.Length == 4 && NetData.Verify) NetData.Instant.linkKeyValue = fields[1];
    }
}

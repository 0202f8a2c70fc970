using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Services.Host;

/// <summary>
/// A desktop has no store and no advertisements, and permissions count as given. The host never starts another program, even if the game
/// asks for one.
/// </summary>
public class DesktopHost : NativeHost
{
    const string PermissionCheck = "CheckPermission", DeviceKey = "device id";

    public override bool Can(string method) => method == PermissionCheck;

    public override void Call(string method, params ReadOnlySpan<object> arguments)
    {
        // The other methods, such as reminders and achievements, only mean something on a phone.
        if (method != PermissionCheck) return;
        AnswerLater("ZVRAndroid_NotifyISOCountryCode", Stage.Machine.Country);
        AnswerLater("ZVRAndroid_NextProcessByPermission", "All_Permission_Have");
    }

    public override bool AskFlag(string method, params ReadOnlySpan<object> arguments) => method == "IsOnline";

    public override string AskText(string method, params ReadOnlySpan<object> arguments) => method switch
    {
        "GetADIDorSerialNumber" => DeviceId(),
        "GetMoviesPath" => Environment.GetFolderPath(Environment.SpecialFolder.MyVideos, Environment.SpecialFolderOption.DoNotVerify),
        "GetExternalPath" => Stage.Folders.Data,
        _ => "",
    };

    /// <summary>
    /// A random id for each data folder, by which a server finds the account that was made there. It says nothing about the machine.
    /// </summary>
    static string DeviceId()
    {
        string id = Stage.Secrets.Get(DeviceKey, "");
        if (id != "") return id;
        id = Guid.NewGuid().ToString("N");
        Stage.Secrets.Set(DeviceKey, id);
        return id;
    }
}

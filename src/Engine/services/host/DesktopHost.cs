using Felthaven.Engine.Frame;

namespace Felthaven.Engine.Services.Host;

/// <summary>
/// A desktop has no store, no advertisements and no permissions to ask for: those are simply given. It never starts another program,
/// whoever asks for it.
/// </summary>
public class DesktopHost : NativeHost
{
    const string PermissionCheck = "CheckPermission", DeviceKey = "device id";

    public override bool Can(string method) => method == PermissionCheck;

    public override void Call(string method, params ReadOnlySpan<object> arguments)
    {
        // Reminders, achievements and counts of who has played are a phone's matter.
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
    /// Says nothing about the machine: each data folder has drawn its own, by which a server finds the account that was made there.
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

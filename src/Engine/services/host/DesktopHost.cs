namespace Felthaven.Engine.Services.Host;

/// <summary>A desktop has no store, no advertisements and no permissions to ask for: those are simply given.</summary>
public sealed class DesktopHost : NativeHost
{
    const string PermissionCheck = "CheckPermission";

    public override bool Can(string method) => method == PermissionCheck;

    public override void Call(string method, params ReadOnlySpan<object> arguments)
    {
        if (method == PermissionCheck) AnswerLater("ZVRAndroid_NextProcessByPermission", "All_Permission_Have");
    }
}

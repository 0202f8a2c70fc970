namespace Felthaven.Game.App.Start;

/// <summary>How a developer's build signs in, gets its data and shows videos. The game as shipped is a device that downloads.</summary>
public sealed class DevelopData : ScriptSingleton<DevelopData>
{
    public enum Types
    {
        LoginIDPW,
        LoginFast,
        LoginMobile,
        MobileLocal,
        MobileDownload,
        MobileDevice,
    }

    /// <summary>What stands in for a video: nothing at all, a card for a second, or the answer that there is none.</summary>
    public enum VideoTypes
    {
        Watched,
        Card,
        Missing,
    }

    public Types Type { get; set; }

    public VideoTypes Videos { get; set; }

    public bool Patch { get; set; }

    public string? IP { get; set; }

    public short PORT { get; set; }

    /// <summary>Stands in front of the name under which a pending purchase is remembered.</summary>
    public string? KEY { get; set; }

    public bool IsMobile() => Type is Types.LoginMobile or Types.MobileLocal or Types.MobileDownload or Types.MobileDevice;

    public bool IsDownload() => Type is Types.MobileDownload or Types.MobileDevice;

    protected internal override void OnEnabled()
    {
        Type = Types.MobileDevice;
        Patch = true;
    }
}

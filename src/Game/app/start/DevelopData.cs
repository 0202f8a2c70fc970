namespace Felthaven.Game.App.Start;

/// <summary>Options for developers. Only <see cref="Videos"/> has an effect.</summary>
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

    /// <summary>
    /// What happens in place of a video: it counts as watched at once, a card shows for a second, or the player reads that there is none.
    /// </summary>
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

    public string? KEY { get; set; }

    public bool IsMobile() => Type is Types.LoginMobile or Types.MobileLocal or Types.MobileDownload or Types.MobileDevice;

    public bool IsDownload() => Type is Types.MobileDownload or Types.MobileDevice;

    protected internal override void OnEnabled()
    {
        Type = Types.MobileDevice;
        Patch = true;
    }
}

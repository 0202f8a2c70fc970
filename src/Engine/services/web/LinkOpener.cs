using System.Diagnostics;

namespace Felthaven.Engine.Services.Web;

/// <summary>
/// Shows web pages and mails in the player's own programs. Links also come from servers, so only plain web and mail
/// addresses pass, each as one value that no shell reads.
/// </summary>
public sealed class LinkOpener(Action<string> open)
{
    /// <summary>Hands links to the desktop.</summary>
    public static LinkOpener ForDesktop() => new(static link =>
    {
        ProcessStartInfo start = new() { UseShellExecute = false };
        if (OperatingSystem.IsWindows())
        {
            // This is the system's "open", which takes one address and knows no commands.
            start.UseShellExecute = true;
            start.FileName = link;
        }
        else
        {
            start.FileName = OperatingSystem.IsMacOS() ? "open" : "xdg-open";
            start.ArgumentList.Add(link);
        }

        using Process? process = Process.Start(start);
    });

    /// <summary>False for a link that is neither a web nor a mail address, or when the desktop has nothing to show it.</summary>
    public bool Open(string link)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out Uri? place)) return false;
        if (place.Scheme != Uri.UriSchemeHttp && place.Scheme != Uri.UriSchemeHttps && place.Scheme != Uri.UriSchemeMailto) return false;
        try
        {
            open(place.AbsoluteUri);
            return true;
        }
        catch (Exception problem) when (problem is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            return false;
        }
    }
}
